/*
 * Draws the form that edits a customer from digest.editable. Its events have edit as their root,
 * unlike those of the form for taking action, which go out under events.customers itself.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import { NoCustomer } from './no_customer';

const { bypass_to_take_action, edit } = events.customers;

interface Props {
  customers: CustomersState;
  masterStore: MasterLists;
  options: RouteOptions;
}

/** The screen that corrects a customer's record. */
export const CustomerEdit = ({ customers: { digest }, masterStore, options }: Props) => (
  <CustomerForm
    form={digest.editable}
    open={openForm}
    nothing={<NoCustomer />}
    eventRoot={edit}
    masterStore={masterStore}
    routingOpts={options}
  />
);

/**
 * The customer becomes the one in hand before the form for its id is begun.
 */
function openForm(customer: CustomerSummary): void {
  BUS.trigger(bypass_to_take_action, customer);
  BUS.trigger(edit.init, customer.cust_id);
}
