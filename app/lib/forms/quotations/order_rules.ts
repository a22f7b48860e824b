import type { EditableForm } from '../../state_machine/editable_form';
import type { FormRules } from '../../state_machine/form_options';
import { orderFieldsOf, termsOf } from './order_fields';
import type { Figure, OrderLineState } from './order_records';
import { summarize } from './order_summary';
import { askForServers, serversOf } from './servers_of_order';

/** What the form of any quotation or order does of itself: its lines follow its terms, and are added up. */
export class OrderRules implements FormRules {
  /** Whether a licence was for a server that came with the order, as the form was last shown. */
  private wasOfOrder: (licence: OrderLineState) => boolean = () => false;
  /** The coupons that the app has put in, and what had stood in their place. */
  private coupons: { readonly count: unknown; readonly before: unknown } | undefined;

  constructor(protected readonly form: EditableForm) {}

  /** Takes up the lines of a saved order, which the form's definition brings. */
  begin(): void {
    const terms = termsOf(this.form);
    for (const { object, orders } of orderFieldsOf(this.form)) orders.putLines(terms, object.value);
  }

  follow(_fieldId: string): void {
    const isOfOrder = serversOf(this.form);
    askForServers(this.form, (licence) => this.wasOfOrder(licence) && !isOfOrder(licence));
  }

  /** The same answers always give the same order. */
  settle(): void {
    const terms = termsOf(this.form);
    for (const { orders } of orderFieldsOf(this.form)) orders.follow(terms);
    summarize(this.form);
    this.wasOfOrder = serversOf(this.form);
  }

  /** Puts in how many coupons come with what is sold. Where none do, there is again what had stood there before. */
  protected putCoupons(count: Figure): void {
    const field = this.form.getField('coupon_list');
    if (!field) return;
    const before = field.value === this.coupons?.count ? this.coupons?.before : field.value;
    this.coupons = { count: count || before, before };
    field.setValue(this.coupons.count);
  }
}
