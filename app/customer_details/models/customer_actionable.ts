import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { includesId, isSameId } from '../../lib/forms/choices';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { isEmpty } from '../../lib/util';
import type { Constructor } from '../../mixins/deferrable';
import type { CustomerBook } from './customer_book';
import { presetNextAction, startReceipt } from './next_action_form';
import { returnPath } from './return_path';

const RECEIPT = 'receipt_entry_for';

/** Gives the customer book the form that records what was done, or will be done, about a customer. */
export function CustomerActionable<Base extends Constructor<CustomerBook>>(base: Base) {
  abstract class ActionableModel extends base {
    readonly actionable: FormStateMachine = new FormStateMachine({
      context: this,
      path: '/vantro/get_meta_for_next_action_form.php',
      submitPath: '/vantro/reminder_next_action_submit.php',
      purpose: 'followup_activity',
      postCompile: () => presetNextAction(this.actionable, this.opened, this.autoSave),
    });
    /** The customer whom the form is about, as it was opened. */
    private opened: CustomerSummary | null = null;

    initTakeAction(custId: string): Promise<void> {
      this.opened = this.customer;
      this.bus.trigger(events.callHistory.backgroundSync);
      return this.actionable.init({ id: custId, custId });
    }

    readonly autoSave = (fieldId: string, value: unknown): void => {
      const accepted = fieldId === RECEIPT && this.refuses(value) ? null : value;
      this.actionable.autoSave(fieldId, accepted, { formElements: this.opened?.form_elements });
      if (fieldId === RECEIPT && isSameId(accepted, '1')) {
        startReceipt(this.actionable, 'outstanding_order_num', this.autoSave);
      }
    };

    asyncParams(fieldId: string, query: Readonly<Record<string, unknown>>): Promise<void> {
      return this.actionable.asyncParams(fieldId, { ...query, cust_id: this.opened?.cust_id });
    }

    updateOutstandingOrderNo(orderNumber: string | null, amount: string | null): void {
      this.autoSave('outstanding_order_num', orderNumber);
      this.autoSave('receipt_amount', amount);
    }

    async takeAction(): Promise<void> {
      const { customer, opened } = this;
      if (!customer) return;
      const { cust_id: id } = customer;
      // The history can lead back to the form after another customer was looked at.
      if (id !== opened?.cust_id) return this.initTakeAction(id);
      const success = () => this.onActionTakenSuccess(opened);
      await this.actionable.takeAction({ id, custId: id, success });
    }

    private onActionTakenSuccess(customer: CustomerSummary): void {
      this.bus.trigger(events.customers.refresh);
      const { replay, goBack } = returnPath(this.bus, customer, '/customers/index');
      replay();
      goBack();
    }

    /** Tells the user when this kind of receipt can't be taken from the customer. */
    private refuses(kind: unknown): boolean {
      const { valid_values: valid, validation_msg: reason } = this.actionable.getField(RECEIPT)?.object ?? {};
      if (!valid || isEmpty(kind) || includesId(valid, kind)) return false;
      this.bus.trigger(events.ui.alert, reason || 'Not allowed to choose this value.', 'Info');
      return true;
    }
  }
  return ActionableModel;
}
