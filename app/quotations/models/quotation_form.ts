import { ChangingCheck } from '../../lib/forms/changing_check';
import { couponsOfDelivery } from '../../lib/forms/quotations/coupons';
import { valueIn } from '../../lib/forms/quotations/order_fields';
import { paymentCheck } from '../../lib/forms/quotations/payment_check';
import { QuotationsActions } from '../../lib/forms/quotations/quotations_actions';
import { quotedTrainingExpense } from '../../lib/forms/quotations/training_expense';
import { amountOf, rounded } from '../../lib/money';
import type { FormOptions } from '../../lib/state_machine/form_options';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { isEmpty } from '../../lib/values';

const CHARGE = 'expense_price';

/** The form of a quotation: order lines, and around them the fields that follow from these and from each other. */
export class QuotationForm extends QuotationsActions(FormStateMachine) {
  private readonly paymentCheck = new ChangingCheck(3);

  constructor(options: FormOptions) {
    super({
      ...options,
      noCache: true,
      outlastsInterruption: true,
      postCompile: () => this.setInstallationValues(),
    });
  }

  override answer(fieldId: string, value: unknown): void {
    if (fieldId === CHARGE && this.isPresentCharge(value)) return;
    super.answer(fieldId, value);
  }

  protected override follow(fieldId: string): void {
    if (fieldId === 'payment_type') this.checkPayment();
    else if (fieldId === 'product_delivery_by') this.countCoupons();
    else this.chargeTraining(fieldId);
  }

  /** Its box shows whole rupees, and reports them. Whoever only passes through it leaves the paise alone. */
  private isPresentCharge(value: unknown): boolean {
    const charge = amountOf(valueIn(this, CHARGE));
    return charge !== null && amountOf(value)?.eq(rounded(charge, 0)) === true;
  }

  /** Another training has its own price, as it has in another currency. A charge that is cleared gives way to it. */
  private chargeTraining(edited: string): void {
    const charge = this.getField(CHARGE);
    const isOutdated =
      edited === 'expense_type' ||
      (edited === 'currency_type' && !isEmpty(charge?.value)) ||
      (edited === CHARGE && !charge?.value);
    if (isOutdated) charge?.setValue(quotedTrainingExpense(this));
  }

  /** The type of payment says how much of the order amount has to be put to use. */
  private checkPayment(): void {
    const utilized = this.getField('amount_utilize');
    const orderAmount = this.getField('order_amount')?.object.value;
    if (utilized)
      this.paymentCheck.change(utilized, paymentCheck(valueIn(this, 'payment_type'), orderAmount));
  }

  /** Where a quotation becomes an order, the chosen delivery brings the coupons. */
  private countCoupons(): void {
    const coupons = couponsOfDelivery(this);
    if (coupons) this.getField('coupon_list')?.setValue(coupons);
  }
}
