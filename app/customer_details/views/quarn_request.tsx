/*
 * Fits the QUARN request into the general form page, which gets its record from the customers
 * state and reports back through bus events.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import type { MasterLists } from '../../master/master_lists';
import type { CustomersState } from '../models/customers_state';
import { NoCustomer } from './no_customer';

/**
 * The two events taken out are triggered by open and save below. The rest go to the form page as
 * its eventRoot.
 */
const { initTakeAction, takeAction, ...formEvents } = events.customers.quarn;

interface Props {
  customers: CustomersState;
  masterStore: MasterLists;
}

/** The screen on which the QUARN tool is requested for a customer. */
export const QuarnRequest = ({ customers, masterStore }: Props) => (
  <FormPage
    title={() => 'QUARN Tool Request'}
    form={customers.digest.quarnReqActionable ?? {}}
    open={(customer) => BUS.trigger(initTakeAction, customer)}
    nothing={<NoCustomer />}
    save={() => BUS.trigger(takeAction)}
    eventRoot={formEvents}
    masterStore={masterStore}
  />
);
