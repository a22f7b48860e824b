import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DealerCustomer } from '../../context/events/dealers';
import { FormBody } from '../../lib/views/form_body';
import { FormHeader } from '../../lib/views/form_header';
import type { MasterLists } from '../../master/master_lists';
import type { DealerActionState } from '../models/dealer_action';
import { NoCustomer } from './no_customer';

const { initTakeAction, takeAction, ...eventRoot } = events.dealers;

interface Props {
  state: DealerActionState;
  masterStore: MasterLists;
}

/** The page on which a dealer says what was done for a customer. */
export function DealerActionForm(props: Props) {
  const { details } = props.state;
  if (details) return <OpenedForm {...props} customer={details} />;
  return <NoCustomer />;
}

function OpenedForm({ state: { digest }, masterStore, customer }: Props & { customer: DealerCustomer }) {
  const { formElements, validations, loading = false, failed } = digest.actionable ?? {};
  // The history can lead back to a form that has been saved.
  useEffect(() => {
    if (!formElements?.length && !loading && !failed) BUS.trigger(initTakeAction, customer);
  }, []);
  return (
    <>
      <FormHeader
        title={customer.cust_name}
        saveDisabled={!validations?.model || loading}
        onSave={() => BUS.trigger(takeAction)}
      />
      <FormBody form={digest} eventRoot={eventRoot} masterStore={masterStore} />
    </>
  );
}
