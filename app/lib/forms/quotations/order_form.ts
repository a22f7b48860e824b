import { rounded, sumOf } from '../../money';
import { FormStateMachine } from '../../state_machine/form_state_machine';
import type { FormDefinition } from '../../state_machine/types';
import { isEmpty } from '../../values';
import { ChangingCheck } from '../changing_check';
import { LesserThan } from '../validators';
import { couponsOfLines } from './coupons';
import { orderFieldsOf, pricedLinesOf, valueIn } from './order_fields';
import { PRODUCT_LISTS } from './order_records';
import { needsTraining } from './order_summary';
import { QuotationsActions } from './quotations_actions';

const AMOUNT = 'order_amount';
/** Says whether training is delivered. */
const DELIVERY = 'required_product_delivery';
const TRAINING = ['expense_type', 'product_delivery_by'];

/** What an order may cost at most: the value of a field, with its name. */
interface Limit {
  readonly fieldId: string;
  readonly label: string;
}

/** The form of a partner's or dealer's order: its lines decide on its training, its coupons and its amount. */
export abstract class OrderForm extends QuotationsActions(FormStateMachine) {
  protected abstract readonly limit: Limit;
  private readonly limitCheck = new ChangingCheck(0);
  /** The form stays as the server sent it until somebody says what is sold, */
  private hasBegun = false;
  /** and its amount until something has a price. */
  private isPriced = false;
  /** What was chosen for the training goes with the lines no longer. */
  private isTrainingOver = false;

  /** Whether training is delivered with the order. */
  protected get isTrained(): boolean {
    return needsTraining(this);
  }

  /** What the chosen training adds to the amount. */
  protected abstract get trainingCharge(): number;

  /** Whether the training that was chosen doesn't outlast the edit of the field. */
  protected abstract endsTraining(fieldId: string): boolean;

  override compile(definition: FormDefinition): void {
    this.hasBegun = false;
    this.isPriced = false;
    super.compile(definition);
  }

  protected get hasDelivery(): boolean {
    return this.getField(DELIVERY) !== null;
  }

  protected override follow(fieldId: string): void {
    this.hasBegun ||= isAboutLines(fieldId);
    this.isTrainingOver ||= this.endsTraining(fieldId);
  }

  protected override settle(): void {
    this.hasBegun ||= orderFieldsOf(this).some(({ orders }) => orders.getState().items.length > 0);
    if (!this.hasBegun) return;
    super.settle();
    this.decideOnDelivery();
    this.addUp();
    const coupons = couponsOfLines(this);
    if (coupons) this.getField('coupon_list')?.setValue(coupons);
  }

  /** The user can't say whether training is delivered: that follows from the lines. */
  private decideOnDelivery(): void {
    const delivery = this.getField(DELIVERY);
    if (!delivery) return;
    delivery.define({ disabled: true });
    this.put(DELIVERY, this.isTrained ? 'Yes' : 'No');
    if (this.isTrainingOver) for (const fieldId of TRAINING) this.put(fieldId, null);
    this.isTrainingOver = false;
  }

  private addUp(): void {
    const netAmounts = pricedLinesOf(this).map(({ netAmount }) => netAmount.value);
    const charge = this.trainingCharge;
    this.isPriced ||= charge > 0 || !netAmounts.every(isEmpty);
    const amount = this.getField(AMOUNT);
    if (!this.isPriced || !amount) return;
    amount.setValue(rounded(sumOf([...netAmounts, charge]), 0));
    const { fieldId, label } = this.limit;
    const limit = String(valueIn(this, fieldId) ?? '');
    this.limitCheck.change(amount, LesserThan(limit, `Order amount greater than ${label}`));
  }

  /** Answers for the user, with all that the field's rules ask for. */
  private put(fieldId: string, value: string | null): void {
    const field = this.getField(fieldId);
    if (field && field.value !== value) this.form?.answer(field, value);
  }
}

/** Whether the field says what is sold. */
export const isAboutLines = (fieldId: string): boolean =>
  fieldId === 'order_type' || fieldId in PRODUCT_LISTS;
