/*
 * Fits the shared form page to DealerAction: the digest is drawn, and opening and saving go out as
 * events that the model answers.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import type { MasterLists } from '../../master/master_lists';
import type { DealerActionState } from '../models/dealer_action';
import { NoCustomer } from './no_customer';

/**
 * Opening and saving are taken out because they have callbacks of their own below; the rest of the
 * group is handed on as eventRoot.
 */
const { initTakeAction, takeAction, ...eventRoot } = events.dealers;

interface Props {
  state: DealerActionState;
  masterStore: MasterLists;
}

/** The page on which a dealer says what was done for a customer. */
export const DealerActionForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ cust_name }) => cust_name}
    form={digest}
    open={(customer) => BUS.trigger(initTakeAction, customer)}
    nothing={<NoCustomer />}
    save={() => BUS.trigger(takeAction)}
    eventRoot={eventRoot}
    masterStore={masterStore}
  />
);
