/*
 * Draws the form for taking action from digest.actionable and keeps the customer in hand the same
 * as the form's. When the form's customer changes, an effect compares it with customerSummary,
 * puts that right if they differ, and asks for the appointments. CustomerForm gets openForm to
 * start a form, and NoCustomer for when there is nothing to show.
 */
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import type { MasterLists } from '../../master/master_lists';
import type { CustomersState } from '../models/customers_state';
import { NoCustomer } from './no_customer';

const { bypass_to_take_action, init_take_action, getExistingAppointments } = events.customers;

interface Props {
  customers: CustomersState;
  masterStore: MasterLists;
}

/** The screen that records what was done, or will be done, about a customer. */
export function CustomerDoAction({ customers: { expel, digest }, masterStore }: Props) {
  const { actionable } = digest;
  const customer = actionable?.subject;
  // Runs again for another cust_id but not for a new object about the same customer, so redrawing
  // doesn't ask for the appointments again.
  useLayoutEffect(() => {
    if (!customer) return;
    // Another customer may have been looked at since the form was opened.
    if (customer.cust_id !== expel.customerSummary?.cust_id) BUS.trigger(bypass_to_take_action, customer);
    BUS.trigger(getExistingAppointments);
  }, [customer?.cust_id]);
  return (
    <CustomerForm
      form={actionable}
      open={openForm}
      nothing={<NoCustomer />}
      eventRoot={events.customers}
      masterStore={masterStore}
      existingAppointments={expel.detail.existingAppointments}
    />
  );
}

function openForm(customer: CustomerSummary): void {
  BUS.trigger(bypass_to_take_action, customer);
  BUS.trigger(init_take_action, customer.cust_id);
}
