import { isAboutLines, OrderForm } from '../../lib/forms/quotations/order_form';
import { orderedTrainingExpense } from '../../lib/forms/quotations/training_expense';

/** A partner's order, which has a limit. Its amount includes the training. */
export class PartnerOrderForm extends OrderForm {
  protected override readonly limit = { fieldId: 'order_book_limit', label: 'Order Book Limit' };

  protected override get trainingCharge(): number {
    return orderedTrainingExpense(this);
  }

  protected override endsTraining(fieldId: string): boolean {
    return (isAboutLines(fieldId) || fieldId === 'expense_type') && !this.isTrained;
  }
}
