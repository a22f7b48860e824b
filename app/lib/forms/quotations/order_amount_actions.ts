import type { Constructor } from '../../../mixins/deferrable';
import { rounded, sumOf } from '../../money';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import type { FormDefinition, FormState } from '../../state_machine/types';
import { LesserThan } from '../validators';
import { ChangingCheck } from './changing_check';
import { couponsOfDelivery, couponsOfLines } from './coupons';
import { shownLinesOf, valueIn } from './order_fields';
import { orderedTrainingExpense } from './training_expense';

const DELIVERY = 'required_product_delivery';
const AMOUNT = 'order_amount';

/** What an order may cost at most. */
const LIMITS = {
  dealer: { fieldId: 'advance_amount', label: 'Advance Amount' },
  partner: { fieldId: 'order_book_limit', label: 'Order Book Limit' },
} as const;

/** Gives a form what follows from its order lines: the coupons, the delivery and the amount of the order. */
export function OrderAmountActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class FormWithOrderAmount extends base {
    private readonly limitCheck = new ChangingCheck(0);
    private limit: (typeof LIMITS)[keyof typeof LIMITS] | undefined;

    /** Counts the coupons that come with the lines or, where a quotation becomes an order, with the delivery. */
    refreshCouponCount(isConvertedToOrder = false): void {
      const coupons = isConvertedToOrder ? couponsOfDelivery(this) : couponsOfLines(this);
      if (coupons) this.getField('coupon_list')?.setValue(coupons);
      this.publish();
    }

    refreshPartnerOrderAmount(): void {
      const lines = shownLinesOf(this);
      this.refreshProductDeliveryRequired(lines.some(({ trainingRequired }) => trainingRequired));
      const netAmounts = lines.map(({ netAmount }) => netAmount.value);
      const amount = sumOf([...netAmounts, orderedTrainingExpense(this)]);
      this.getField(AMOUNT)?.setValue(rounded(amount, 0));
      this.refreshCouponCount();
    }

    /** Says whether training is delivered with the order, which the user can't change. */
    refreshProductDeliveryRequired(isRequired = false): void {
      if (!this.getField(DELIVERY)) return;
      this.define(DELIVERY, { disabled: true });
      this.autoSave(DELIVERY, isRequired ? 'Yes' : 'No');
      if (isRequired) return;
      for (const fieldId of ['expense_type', 'product_delivery_by']) {
        if (this.getField(fieldId)) this.autoSave(fieldId, null);
      }
    }

    /** From here on the order may cost no more than the partner's limit. */
    addOrderAmtValidator(partnerType: keyof typeof LIMITS): void {
      this.limit = LIMITS[partnerType];
      this.publish();
    }

    override compile(definition: FormDefinition): void {
      this.limit = undefined;
      super.compile(definition);
    }

    override getState(): FormState {
      this.checkLimit();
      return super.getState();
    }

    /** The limit may have changed since the last time. */
    private checkLimit(): void {
      const amount = this.getField(AMOUNT);
      if (!this.limit || !amount) return;
      const { fieldId, label } = this.limit;
      const limit = String(valueIn(this, fieldId) ?? '');
      this.limitCheck.change(amount, LesserThan(limit, `Order amount greater than ${label}`));
    }
  }
  return FormWithOrderAmount;
}
