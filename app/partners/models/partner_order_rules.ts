/*
 * Adapts the shared rules for channel orders to a partner's order, by overriding the limit, the
 * training charge and the answers that touch coupons or training.
 */
import { ChannelOrderRules, isAboutLines } from '../../lib/forms/quotations/channel_order_rules';
import { orderedTrainingExpense } from '../../lib/forms/quotations/training_expense';

/** A partner's order, which has a limit. Its amount includes the training. */
export class PartnerOrderRules extends ChannelOrderRules {
  protected override readonly limit = { fieldId: 'order_book_limit', label: 'Order Book Limit' };

  protected override get trainingCharge(): number {
    return orderedTrainingExpense(this.form);
  }

  protected override bringsCoupons(fieldId: string): boolean {
    return super.bringsCoupons(fieldId) || fieldId === 'expense_type' || fieldId === 'product_delivery_by';
  }

  /**
   * While isTrained holds, neither a change to the lines nor one to `expense_type` ends the
   * training.
   */
  protected override endsTraining(fieldId: string): boolean {
    return (isAboutLines(fieldId) || fieldId === 'expense_type') && !this.isTrained;
  }
}
