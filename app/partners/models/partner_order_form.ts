import { QuotationsActions } from '../../lib/forms/quotations/quotations_actions';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

/** A partner's order: what is chosen in its lines decides on its amount, which has a limit. */
export class PartnerOrderForm extends QuotationsActions(FormStateMachine) {
  override putOrder(orderType: string, lineIndex: number, key: string, value: unknown): void {
    super.putOrder(orderType, lineIndex, key, value);
    this.addOrderAmtValidator('partner');
    this.refreshPartnerOrderAmount();
  }

  override deleteOrder(orderType: string, lineIndex: number): void {
    super.deleteOrder(orderType, lineIndex);
    this.refreshPartnerOrderAmount();
  }

  override answer(fieldId: string, value: unknown): void {
    super.answer(fieldId, value);
    if (fieldId === 'order_type') this.refreshSummary();
    else if (fieldId === 'tax_mode') {
      // The lines must not be sent with the taxes of another mode than the order's.
      this.refreshOrders(value);
      this.refreshPartnerOrderAmount();
    } else if (fieldId === 'expense_type') this.refreshPartnerOrderAmount();
    else if (fieldId === 'product_delivery_by') this.refreshCouponCount();
  }
}
