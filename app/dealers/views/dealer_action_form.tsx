import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import type { MasterLists } from '../../master/master_lists';
import type { DealerActionState } from '../models/dealer_action';
import { NoCustomer } from './no_customer';

const { initTakeAction, takeAction, ...eventRoot } = events.dealers;

interface Props {
  state: DealerActionState;
  masterStore: MasterLists;
}

/** The page on which a dealer says what was done for a customer. */
export function DealerActionForm({ state: { details: customer, digest }, masterStore }: Props) {
  if (!customer) return <NoCustomer />;
  return (
    <FormPage
      title={customer.cust_name}
      form={digest}
      eventRoot={eventRoot}
      masterStore={masterStore}
      open={() => BUS.trigger(initTakeAction, customer)}
      save={() => BUS.trigger(takeAction)}
    />
  );
}
