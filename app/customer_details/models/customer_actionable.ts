/*
 * Adds a form to the customer book and ties it to the customer shown. `initTakeAction` has to come
 * first, since it gives the form the subject that `takeAction` saves for. After a successful save
 * the list is refreshed and the user is led back.
 */
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { NextActionForm } from '../../lib/customers/next_action_form';
import { returnPath } from '../../lib/customers/return_path';
import type { Constructor } from '../../mixins/deferrable';
import type { Saved } from '../../mixins/write';
import type { CustomerBook } from './customer_book';

/** Gives the customer book the form that records what was done, or will be done, about a customer. */
export function CustomerActionable<Base extends Constructor<CustomerBook>>(base: Base) {
  abstract class ActionableModel extends base {
    readonly actionable = new NextActionForm<CustomerSummary>({
      context: this,
      purpose: 'followup_activity',
      orderField: 'outstanding_order_num',
      refusesReceipts: true,
    });

    initTakeAction(custId: string): Promise<void> {
      return this.actionable.init({ subject: this.customer ?? undefined, id: custId, custId });
    }

    async takeAction(): Promise<void> {
      // Read once before the save, so the way back belongs to this customer even if another is
      // chosen meanwhile. Without a subject nothing is sent.
      const { subject } = this.actionable;
      if (!subject) return;
      const { cust_id: id } = subject;
      const success = (saved: Saved) => this.onActionTakenSuccess(subject, saved);
      await this.actionable.takeAction({ id, custId: id, success });
    }

    private onActionTakenSuccess(customer: CustomerSummary, saved: Saved): void {
      // The refresh comes before the way back, so the list is already being loaded when the user
      // returns to it.
      this.bus.trigger(events.customers.refresh);
      const { replay, goBack } = returnPath(this.bus, customer, '/customers/index', saved);
      replay();
      goBack();
    }
  }
  return ActionableModel;
}
