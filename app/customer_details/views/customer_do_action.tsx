import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import type { MasterLists } from '../../master/master_lists';
import type { CustomersState } from '../models/customers_state';

interface Props {
  customers: CustomersState;
  masterStore: MasterLists;
}

/** The screen that records what was done, or will be done, about a customer. */
export function CustomerDoAction({ customers: { expel, digest }, masterStore }: Props) {
  const { customerSummary: customer } = expel;
  useEffect(() => BUS.trigger(events.customers.getExistingAppointments), []);
  return (
    <CustomerForm
      customer={customer}
      form={digest.actionable}
      openedFor={expel.openedFor.action}
      bypass={events.customers.bypass_to_take_action}
      open={() => BUS.trigger(events.customers.init_take_action, customer?.cust_id ?? '')}
      eventRoot={events.customers}
      masterStore={masterStore}
      existingAppointments={expel.detail.existingAppointments}
    />
  );
}
