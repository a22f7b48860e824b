/*
 * Keeps the lines of one order field and hands out their combined state, their data for the server
 * and their drafts. The lines do their own pricing; this class creates them with the shared
 * sources and the terms of the order, and passes edits and changed terms on to them. The list is
 * replaced rather than changed in place, and the combined state is built again only when a line
 * gives a different record.
 */
import { BUS } from '../../../context/bus';
import { ADD, firstMissing } from '../../state_machine/missing';
import type { CompositeModel } from '../../state_machine/plugins/composite_type';
import type { FormOfField } from '../../state_machine/plugins/field_type';
import { recordsIn } from '../../values';
import type { Order, OrderDraft, OrderSources } from './order';
import {
  type InstallationDetail,
  type OrderLineValue,
  type OrdersState,
  type OrderTerms,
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
  private lines: readonly Order[] = [];
  private state: OrdersState | undefined;

  constructor(
    type: OrderType,
    private readonly Line: LineClass,
    { owner, local }: FormOfField,
  ) {
    // The product and installation lists are read once, here, and each line shares them.
    this.sources = {
      bus: owner?.bus ?? BUS,
      products: recordsIn<QuotationProduct>(local[PRODUCT_LISTS[type]]),
      installations: recordsIn<InstallationDetail>(local.up_installation_details),
    };
    this.productDeliveryByList = recordsIn<ProductDelivery>(local.product_delivery_by_list);
  }

  /** The same record for as long as no line changed. */
  getState(): OrdersState {
    const items = this.lines.map((line) => line.getState());
    // This compares the records themselves, so a line has to return the same one until it changes,
    // or each call would build a new state.
    if (!this.state || !isSameList(items, this.state.items)) {
      // An order without lines is itself incomplete: what it lacks is a first line.
      const missing = items.length > 0 ? firstMissing(items.entries()) : [ADD];
      this.state = { items, missing, productDeliveryByList: this.productDeliveryByList };
    }
    return this.state;
  }

  getData(): readonly OrderLineValue[] {
    return this.lines.map((line) => line.getData());
  }

  add(terms: OrderTerms): Order {
    const line = new this.Line(this.sources, terms);
    this.lines = [...this.lines, line];
    return line;
  }

  put(index: number, key: string, value: unknown): void {
    // An index without a line is ignored.
    this.lines[index]?.update(key, value);
  }

  delete(index: number): void {
    this.lines = this.lines.filter((_, place) => place !== index);
  }

  /** Adds the lines of a saved order. */
  putLines(terms: OrderTerms, lines: unknown): void {
    // The lines go after those already there, so a second call would add them twice.
    for (const line of recordsIn<OrderLineValue>(lines)) this.add(terms).setValue(line);
  }

  /** Has all lines follow what the order says by now. */
  follow(terms: OrderTerms): void {
    for (const line of this.lines) line.follow(terms);
  }

  getDraft(): readonly OrderDraft[] {
    return this.lines.map((line) => line.getDraft());
  }

  putDraft(draft: unknown): void {
    // Unlike putLines, a draft replaces what is there, so lines that were deleted before it was
    // written don't return.
    this.lines = [];
    for (const { currencyType, taxMode, values } of recordsIn<OrderDraft>(draft)) {
      // Each line is restored with its own currency and tax mode rather than those of the order,
      // since lines keep their currency when that of the order changes.
      this.add({ currency: currencyType, taxMode }).putDraft(values);
    }
  }
}

const isSameList = (one: readonly unknown[], other: readonly unknown[]): boolean =>
  one.length === other.length && one.every((item, place) => item === other[place]);
