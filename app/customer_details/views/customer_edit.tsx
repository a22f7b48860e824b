import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';

interface Props {
  customers: CustomersState;
  masterStore: MasterLists;
  options: RouteOptions;
}

/** The screen that corrects a customer's record. */
export const CustomerEdit = ({ customers: { expel, digest }, masterStore, options }: Props) => (
  <CustomerForm
    customer={expel.customerSummary}
    form={digest.editable}
    openedFor={expel.openedFor.edit}
    bypass={events.customers.bypass_to_take_action}
    open={() => BUS.trigger(events.customers.edit.init, expel.customerSummary?.cust_id ?? '')}
    eventRoot={events.customers.edit}
    masterStore={masterStore}
    routingOpts={options}
  />
);
