import type { EditableForm } from '../../state_machine/editable_form';
import { formOf, Scenario } from '../../state_machine/scenario';
import type { FieldDefinition, FormDefinition } from '../../state_machine/types';
import { OrderForm } from './order_form';
import { type OrderLineKey, type OrderLineState, type OrderType, PRODUCT_LISTS } from './order_records';
import { OrderRules } from './order_rules';
import type { Orders } from './orders';

type Rules = new (form: EditableForm) => OrderRules;

type Fields = Readonly<Record<string, Partial<FieldDefinition>>>;

type Changes = Partial<Record<OrderLineKey, unknown>>;

/**
 * An order that is put together line by line: in rupees and without tax, unless the fields say otherwise. A test that
 * names no type of order means services, and one that names no rules means those that all forms of orders have.
 *
 *     new OrderScenario({ quotation_service_order: {} }, { service_product_list }).add(7, { quantity: '2' })
 */
export class OrderScenario extends Scenario {
  override readonly form: OrderForm;

  readonly definition: FormDefinition;

  constructor(fields: Fields, local: object = {}, Own: Rules = OrderRules) {
    super();
    this.form = new OrderForm({
      path: '/form.php',
      submitPath: '/save.php',
      context: { bus: this.bus },
      rules: (form) => new Own(form),
    });
    const all = { tax_mode: { value: '3' }, currency_type: { value: 'INR' }, ...fields };
    const typed = Object.entries(all).map(([id, field]) => [
      id,
      id in PRODUCT_LISTS ? { type: id, ...field } : field,
    ]);
    this.definition = formOf(Object.fromEntries(typed), { local: { ...local } });
    this.form.compile(this.definition);
  }

  /** Adds a line, chooses its product and changes it. */
  add(productId: unknown, changes: Changes = {}, type: OrderType = SERVICES): this {
    this.form.addOrder(type);
    return this.edit({ productId, ...changes }, type, this.lines(type).length - 1);
  }

  edit(changes: Changes, type: OrderType = SERVICES, line = 0): this {
    for (const [key, value] of Object.entries(changes)) this.form.putOrder(type, line, key, value);
    return this;
  }

  isShown(fieldId: string): boolean {
    return this.form.getField(fieldId)?.isShown === true;
  }

  lines(type: OrderType = SERVICES): readonly OrderLineState[] {
    return this.orders(type)?.getState().items ?? [];
  }

  /** Of the first line: the price of a unit, the amount of the line, the discount and its percentage. */
  figures(type?: OrderType): unknown[] {
    const [line] = this.lines(type);
    return [line?.sellingPrice.value, line?.netAmount.value, line?.discountValue, line?.discountPercent];
  }

  private orders(type: OrderType): Orders | null {
    return this.form.getElement(type) as Orders | null;
  }
}

const SERVICES = 'quotation_service_order';

/** A quotation of services, with the fields that follow from its lines. */
export const quotationOf = (fields: Fields, local: object, Own?: Rules): OrderScenario =>
  new OrderScenario(
    {
      [SERVICES]: {},
      quotation_summary: {},
      quotation_discount_reason: { state: 'off' },
      expense_type: {},
      expense_price: {},
      expense_discount_reason: {},
      ...fields,
    },
    local,
    Own,
  );
