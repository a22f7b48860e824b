/*
 * Adds to the customer book a form that is opened for one customer and submitted for the same one.
 * `initQUARN` stores the customer as the form's subject and `quarnTakeAction` reads the id from
 * there, so the form has to be opened first. A form that can't be loaded and a request that
 * succeeds both end in `goBack`.
 */
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { Constructor } from '../../mixins/deferrable';
import type { Saved } from '../../mixins/write';
import { router } from '../../routes';
import type { CustomerBook } from './customer_book';

const goBack = () => router.back(1, '/customers/index');

/** Gives the customer book the form that requests the QUARN tool for a customer. */
export function CustomerQUARNAction<Base extends Constructor<CustomerBook>>(base: Base) {
  abstract class QuarnModel extends base {
    readonly quarnActionable = new FormStateMachine<CustomerSummary>({
      context: this,
      path: '/vantro/quarn_approval_request_dsl.php',
      submitPath: '/vantro/quarn_approval_request_dsl_submit.php',
      preOffset: 'quarnReqActionable',
      keeps: 'forVisit',
    });

    initQUARN(customer: CustomerSummary): Promise<void> {
      const { cust_id: custId } = customer;
      return this.quarnActionable.init({ subject: customer, id: custId, custId, failure: goBack });
    }

    quarnTakeAction(): Promise<void> {
      const success = ({ wasLeft }: Saved) => {
        // The refresh goes out even when the user has left the form. Going back doesn't, as it
        // would take them off the page they have opened since.
        this.bus.trigger(events.customers.refresh);
        if (!wasLeft) goBack();
      };
      return this.quarnActionable.takeAction({ custId: this.quarnActionable.subject?.cust_id, success });
    }
  }
  return QuarnModel;
}
