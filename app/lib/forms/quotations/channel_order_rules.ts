import { rounded, sumOf } from '../../money';
import { isEmpty } from '../../values';
import { LesserThan } from '../validators';
import { couponsOfLines } from './coupons';
import { pricedLinesOf } from './order_fields';
import { PRODUCT_LISTS } from './order_records';
import { OrderRules } from './order_rules';
import { needsTraining } from './order_summary';

const AMOUNT = 'order_amount';
/** Says whether training is delivered. */
const DELIVERY = 'required_product_delivery';
const TRAINING = ['expense_type', 'product_delivery_by'];

/** What an order may cost at most: the value of a field, with its name. */
interface Limit {
  readonly fieldId: string;
  readonly label: string;
}

/** A partner's or dealer's order: its lines decide on its training, its coupons and its amount. */
export abstract class ChannelOrderRules extends OrderRules {
  protected abstract readonly limit: Limit;
  /** The fields that were edited since the form was last shown. */
  private readonly edited: string[] = [];
  /** The amount stays as the server sent it until something has a price. */
  private isPriced = false;

  /** Whether training is delivered with the order. */
  protected get isTrained(): boolean {
    return needsTraining(this.form);
  }

  /** What the chosen training adds to the amount. */
  protected abstract get trainingCharge(): number;

  /** Whether the training that was chosen doesn't outlast the edit of the field. */
  protected abstract endsTraining(fieldId: string): boolean;

  /** Whether the edit of the field can bring other coupons. */
  protected bringsCoupons(fieldId: string): boolean {
    return isAboutLines(fieldId);
  }

  protected get hasDelivery(): boolean {
    return this.form.getField(DELIVERY) !== null;
  }

  override follow(fieldId: string): void {
    super.follow(fieldId);
    this.edited.push(fieldId);
  }

  override settle(): void {
    const edited = this.edited.splice(0);
    // Until somebody says what is sold, all stays as the server sent it.
    if (!this.form.fields.some(({ object }) => object.dirty && isAboutLines(object.id))) return;
    super.settle();
    this.decideOnDelivery(edited.some((fieldId) => this.endsTraining(fieldId)));
    this.addUp();
    const coupons = edited.some((fieldId) => this.bringsCoupons(fieldId)) ? couponsOfLines(this.form) : null;
    if (coupons !== null) this.putCoupons(coupons);
  }

  /** The user can't say whether training is delivered: that follows from the lines. */
  private decideOnDelivery(isTrainingOver: boolean): void {
    const delivery = this.form.getField(DELIVERY);
    if (!delivery) return;
    delivery.define({ disabled: true });
    this.put(DELIVERY, this.isTrained ? 'Yes' : 'No');
    if (isTrainingOver) for (const fieldId of TRAINING) this.put(fieldId, null);
  }

  private addUp(): void {
    const netAmounts = pricedLinesOf(this.form).map(({ netAmount }) => netAmount.value);
    const charge = this.trainingCharge;
    this.isPriced ||= charge > 0 || !netAmounts.every(isEmpty);
    const amount = this.form.getField(AMOUNT);
    if (!this.isPriced || !amount) return;
    amount.setValue(rounded(sumOf([...netAmounts, charge]), 0));
    const { fieldId, label } = this.limit;
    const limit = String(this.form.getField(fieldId)?.entered ?? '');
    amount.replaceCheck(0, LesserThan(limit, `Order amount greater than ${label}`));
  }

  /** Answers for the user, with all that the field's rules ask for. */
  private put(fieldId: string, value: string | null): void {
    const field = this.form.getField(fieldId);
    if (field && field.value !== value) this.form.autoSave(fieldId, value);
  }
}

/** Whether the field says what is sold. */
export const isAboutLines = (fieldId: string): boolean =>
  fieldId === 'order_type' || fieldId in PRODUCT_LISTS;
