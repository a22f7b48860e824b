import { Split } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { OrderSplitActionState } from '../models/order_split_action';

const { initTakeAction, takeAction, ...formEvents } = events.orderSplits;

interface Props {
  state: OrderSplitActionState;
  masterStore: MasterLists;
}

/** The page on which products go to an outlet. */
export function OrderSplitsForm({ state: { data, digest }, masterStore }: Props) {
  if (!data) {
    return (
      <NoRecord title="Order Split" icon={Split} missing="order split" listAddress="/order_splits/index" />
    );
  }
  return (
    <FormPage
      title={data.cust_name}
      form={digest}
      open={() => BUS.trigger(initTakeAction, data)}
      save={() => BUS.trigger(takeAction)}
      eventRoot={formEvents}
      masterStore={masterStore}
    />
  );
}
