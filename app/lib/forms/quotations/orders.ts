import { BUS } from '../../../context/bus';
import type { FormOwner } from '../../state_machine/form_options';
import type { CompositeClass, CompositeModel } from '../../state_machine/plugins/registry';
import { recordsIn } from '../../values';
import type { Order, OrderDraft, OrderSources } from './order';
import {
  type InstallationDetail,
  type OrderLineValue,
  type OrdersState,
  type OrderType,
  PRODUCT_LISTS,
  type ProductDelivery,
  type QuotationProduct,
} from './order_records';

export type LineClass = new (...from: ConstructorParameters<typeof Order>) => Order;

/** What is sold of one kind of product, line by line. */
export class Orders implements CompositeModel {
  private readonly sources: OrderSources;
  private readonly productDeliveryByList: readonly ProductDelivery[];
  private items: readonly Order[] = [];
  private state: OrdersState | undefined;

  constructor(
    type: OrderType,
    private readonly Line: LineClass,
    owner: FormOwner | undefined,
    local: Readonly<Record<string, unknown>>,
  ) {
    this.sources = {
      bus: owner?.bus ?? BUS,
      products: recordsIn<QuotationProduct>(local[PRODUCT_LISTS[type]]),
      installations: recordsIn<InstallationDetail>(local.up_installation_details),
    };
    this.productDeliveryByList = recordsIn<ProductDelivery>(local.product_delivery_by_list);
  }

  getState(): OrdersState {
    if (!this.state) {
      const items = this.items.map((line) => line.getState());
      const valid = items.length > 0 && items.every((line) => line.valid);
      this.state = { items, valid, productDeliveryByList: this.productDeliveryByList };
    }
    return this.state;
  }

  getData(): readonly OrderLineValue[] {
    return this.items.map((line) => line.getData());
  }

  add(currencyType: string, taxMode: string | null = null): Order {
    const line = new this.Line(this.sources, currencyType, taxMode);
    this.keep([...this.items, line]);
    return line;
  }

  put(index: number, key: string, value: unknown): void {
    this.items[index]?.update(key, value);
    this.keep(this.items);
  }

  delete(index: number): void {
    this.keep(this.items.filter((_, place) => place !== index));
  }

  /** Adds the lines of a saved order. */
  putLines(currencyType: string, taxMode: string | null, lines: unknown): void {
    for (const line of recordsIn<OrderLineValue>(lines)) this.add(currencyType, taxMode).setValue(line);
  }

  refreshOrders(taxMode: string | null): void {
    for (const line of this.items) line.setTaxMode(taxMode);
    this.keep(this.items);
  }

  getDraft(): readonly OrderDraft[] {
    return this.items.map((line) => line.getDraft());
  }

  putDraft(draft: unknown): void {
    this.keep([]);
    for (const line of recordsIn<OrderDraft>(draft)) this.add(line.currencyType, line.taxMode).putDraft(line);
  }

  private keep(items: readonly Order[]): void {
    this.items = items;
    this.state = undefined;
  }
}

/** The model of one type of order field. */
export const ordersOf = (type: OrderType, Line: LineClass): CompositeClass =>
  class extends Orders {
    constructor(...[owner, local]: ConstructorParameters<CompositeClass>) {
      super(type, Line, owner, local);
    }
  };
