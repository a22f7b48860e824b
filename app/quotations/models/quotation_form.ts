import { QuotationsActions } from '../../lib/forms/quotations/quotations_actions';
import { amountOf, rounded } from '../../lib/money';
import type { FormOptions } from '../../lib/state_machine/form_options';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

/** The form of a quotation: order lines, and around them the fields that follow from these and from each other. */
export class QuotationForm extends QuotationsActions(FormStateMachine) {
  constructor(options: FormOptions) {
    super({ ...options, noCache: true, postCompile: () => this.setInstallationValues() });
  }

  override answer(fieldId: string, value: unknown): void {
    if (fieldId === 'expense_price' && this.isPresentCharge(value)) return;
    super.answer(fieldId, value);
    if (this.getField(fieldId)) this.follow(fieldId, value);
  }

  private follow(fieldId: string, value: unknown): void {
    if (fieldId === 'tax_mode') this.refreshOrders(value);
    else if (fieldId === 'order_type') this.refreshSummary();
    else if (fieldId === 'payment_type') this.afterPaymentUpdate(value);
    else if (fieldId === 'expense_type') this.chargeTraining();
    else if (fieldId === 'expense_price') this.chargeTraining(value);
    else if (fieldId === 'product_delivery_by') this.refreshCouponCount(true);
  }

  /** Its box shows whole rupees, and reports them. Whoever only passes through it leaves the paise alone. */
  private isPresentCharge(value: unknown): boolean {
    const charge = amountOf(this.getField('expense_price')?.value);
    return charge !== null && amountOf(value)?.eq(rounded(charge, 0)) === true;
  }

  private chargeTraining(price?: unknown): void {
    this.updateExpensePrice(price);
    this.refreshSummary();
  }
}
