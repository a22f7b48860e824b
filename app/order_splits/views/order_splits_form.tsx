/*
 * Draws the order split form on the shared FormPage. A request to open goes to initTakeAction and
 * a save to takeAction, both over the bus, while the digest supplies the fields and the customer's
 * name for the title.
 */
import { Split } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { OrderSplitActionState } from '../models/order_split_action';

/**
 * These two are triggered by name here, so only the remaining events go to FormPage as its event
 * root.
 */
const { initTakeAction, takeAction, ...formEvents } = events.orderSplits;

interface Props {
  state: OrderSplitActionState;
  masterStore: MasterLists;
}

/** The page on which products go to an outlet. */
export const OrderSplitsForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ cust_name }) => cust_name}
    form={digest}
    open={(request) => BUS.trigger(initTakeAction, request)}
    nothing={
      <NoRecord title="Order Split" icon={Split} missing="order split" listAddress="/order_splits/index" />
    }
    save={() => BUS.trigger(takeAction)}
    eventRoot={formEvents}
    masterStore={masterStore}
  />
);
