import { Split } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SplitRequest } from '../../context/events/order_splits';
import { FormBody } from '../../lib/views/form_body';
import { FormHeader } from '../../lib/views/form_header';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { OrderSplitActionState } from '../models/order_split_action';

const { initTakeAction, ...formEvents } = events.orderSplits;

interface Props {
  state: OrderSplitActionState;
  masterStore: MasterLists;
}

/** The page on which products go to an outlet. */
export function OrderSplitsForm({ state, masterStore }: Props) {
  const { data } = state;
  if (data) return <OpenedForm state={state} masterStore={masterStore} data={data} />;
  return (
    <NoRecord title="Order Split" icon={Split} missing="order split" listAddress="/order_splits/index" />
  );
}

function OpenedForm({ state, masterStore, data }: Props & { data: SplitRequest }) {
  const { formElements = [], validations, loading = false } = state.digest.actionable ?? {};
  // The history can lead back to a form that has been saved.
  useEffect(() => {
    if (formElements.length === 0 && !loading) BUS.trigger(initTakeAction, data);
  }, []);
  return (
    <>
      <FormHeader
        title={data.cust_name}
        onSave={() => BUS.trigger(formEvents.takeAction)}
        saveDisabled={!validations?.model || loading}
      />
      <FormBody form={state.digest} eventRoot={formEvents} masterStore={masterStore} />
    </>
  );
}
