import { QuotationsActions } from '../../lib/forms/quotations/quotations_actions';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

/**
 * A dealer's order: what is chosen in its lines decides on its amount, which the dealer's advance limits. Whatever
 * changes about the lines, the training is chosen anew.
 */
export class DealerOrderForm extends QuotationsActions(FormStateMachine) {
  override addOrder(orderType: string): void {
    super.addOrder(orderType);
    this.refreshProductDeliveryRequired();
  }

  override putOrder(orderType: string, lineIndex: number, key: string, value: unknown): void {
    super.putOrder(orderType, lineIndex, key, value);
    this.refreshProductDeliveryRequired();
    this.addOrderAmtValidator('dealer');
    this.refreshPartnerOrderAmount();
  }

  override deleteOrder(orderType: string, lineIndex: number): void {
    super.deleteOrder(orderType, lineIndex);
    this.refreshProductDeliveryRequired();
    this.refreshPartnerOrderAmount();
  }

  override answer(fieldId: string, value: unknown): void {
    super.answer(fieldId, value);
    if (fieldId === 'order_type') {
      this.refreshSummary();
      this.refreshProductDeliveryRequired();
    } else if (fieldId === 'tax_mode') {
      // The lines must not be sent with the taxes of another mode than the order's.
      this.refreshOrders(value);
      this.refreshPartnerOrderAmount();
    }
  }
}
