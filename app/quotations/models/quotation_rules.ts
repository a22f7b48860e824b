import { couponsOfDelivery } from '../../lib/forms/quotations/coupons';
import { currencyOf, valueIn } from '../../lib/forms/quotations/order_fields';
import { OrderRules } from '../../lib/forms/quotations/order_rules';
import { paymentCheck } from '../../lib/forms/quotations/payment_check';
import { quotedTrainingExpense } from '../../lib/forms/quotations/training_expense';
import { isEmpty } from '../../lib/values';

const CHARGE = 'expense_price';

/** Around the lines of a quotation, fields follow from these and from each other. */
export class QuotationRules extends OrderRules {
  /** What the chosen training was charged at last, by currency. */
  private readonly charges = new Map<string, unknown>();

  override follow(fieldId: string): void {
    super.follow(fieldId);
    if (fieldId === 'product_delivery_by') this.putCoupons(couponsOfDelivery(this.form));
    else this.chargeTraining(fieldId);
  }

  override settle(): void {
    super.settle();
    this.checkPayment();
    this.charges.set(currencyOf(this.form), valueIn(this.form, CHARGE));
  }

  /**
   * Another training has its own price. Each currency has its own charge, too, which is right again with its currency.
   * One that is cleared gives way to the price.
   */
  private chargeTraining(edited: string): void {
    const charge = this.form.getField(CHARGE);
    const currency = currencyOf(this.form);
    if (edited === CHARGE) this.charges.set(currency, charge?.value);
    else if (edited === 'expense_type') this.charges.clear();
    else if (edited !== 'currency_type' || isEmpty(charge?.value)) return;
    const before = this.charges.get(currency);
    charge?.setValue(isEmpty(before) ? quotedTrainingExpense(this.form) : before);
  }

  /** The type of payment that the user chooses says how much of the order amount has to be put to use. */
  private checkPayment(): void {
    const payment = this.form.getField('payment_type');
    if (!payment?.object.dirty) return;
    const orderAmount = this.form.getField('order_amount')?.object.value;
    this.form.getField('amount_utilize')?.replaceCheck(3, paymentCheck(payment.value, orderAmount));
  }
}
