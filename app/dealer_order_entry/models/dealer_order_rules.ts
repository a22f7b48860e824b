import { ChannelOrderRules, isAboutLines } from '../../lib/forms/quotations/channel_order_rules';
import { shownOrdersOf } from '../../lib/forms/quotations/order_fields';
import { orderedTrainingExpense } from '../../lib/forms/quotations/training_expense';

/** A dealer's order, which the dealer's advance limits. Whatever changes about its lines, the training is chosen anew. */
export class DealerOrderRules extends ChannelOrderRules {
  protected override readonly limit = { fieldId: 'advance_amount', label: 'Advance Amount' };

  /** That is open until each line has its product. */
  protected override get isTrained(): boolean {
    const isOpen = shownOrdersOf(this.form).some(
      ({ items }) => items.length === 0 || items.some(({ product }) => !product.valid),
    );
    return super.isTrained && !isOpen;
  }

  /** The amount is that of the lines alone, except in a form that doesn't say whether training is delivered. */
  protected override get trainingCharge(): number {
    return this.hasDelivery ? 0 : orderedTrainingExpense(this.form);
  }

  protected override endsTraining(fieldId: string): boolean {
    return isAboutLines(fieldId);
  }
}
