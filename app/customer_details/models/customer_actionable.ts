import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { NextActionForm } from '../../lib/customers/next_action_form';
import { returnPath } from '../../lib/customers/return_path';
import { isSameId } from '../../lib/forms/choices';
import type { Constructor } from '../../mixins/deferrable';
import type { Saved } from '../../mixins/write';
import type { CustomerBook } from './customer_book';

/** Gives the customer book the form that records what was done, or will be done, about a customer. */
export function CustomerActionable<Base extends Constructor<CustomerBook>>(base: Base) {
  abstract class ActionableModel extends base {
    readonly actionable = new NextActionForm({
      context: this,
      purpose: 'followup_activity',
      orderField: 'outstanding_order_num',
      refusesReceipts: true,
      about: () => this.openedFor,
    });

    initTakeAction(custId: string): Promise<void> {
      this.noteOpening('action');
      return this.actionable.init({
        id: custId,
        custId,
        reopen: this.reopening(() => this.initTakeAction(custId)),
      });
    }

    async takeAction(): Promise<void> {
      const { customer, openedFor } = this;
      if (!customer) return;
      const { cust_id: id } = customer;
      // The history can lead back to the form after another customer was looked at.
      if (!openedFor || !isSameId(id, openedFor.cust_id)) return this.initTakeAction(id);
      const success = (saved: Saved) => this.onActionTakenSuccess(openedFor, saved);
      await this.actionable.takeAction({ id, custId: id, success });
    }

    /** The customer whom the form is about, as it was opened. */
    private get openedFor(): CustomerSummary | undefined {
      return this.state.expel.openedFor.action;
    }

    private onActionTakenSuccess(customer: CustomerSummary, saved: Saved): void {
      this.bus.trigger(events.customers.refresh);
      const { replay, goBack } = returnPath(this.bus, customer, '/customers/index', saved);
      replay();
      goBack();
    }
  }
  return ActionableModel;
}
