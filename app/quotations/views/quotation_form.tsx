import { FileText, Save, SendHorizontal } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import { Container } from '../../lib/state_machine/views/container';
import { FormHeader } from '../../lib/views/form_header';
import { Loader } from '../../lib/views/loader';
import { NoRecord } from '../../lib/views/no_record';
import { RetryNote } from '../../lib/views/retry_note';
import type { MasterLists } from '../../master/master_lists';
import type { QuotationActionState } from '../models/quotation_action';

interface Props {
  state: QuotationActionState;
  /** The quotation is turned into an order. */
  isConversion: boolean;
  masterStore: MasterLists;
}

/** The page with the form of one quotation. */
export function QuotationForm(props: Props) {
  const { data } = props.state.expel;
  if (data) return <OpenedForm {...props} data={data} />;
  return <NoRecord title="Quotations" icon={FileText} missing="quotation" listAddress="/quotations/index" />;
}

function OpenedForm({ state, isConversion, masterStore, data }: Props & { data: CustomerSummary }) {
  const { actionType } = state.expel;
  const { formElements, validations, local, loading = false, failed } = state.digest.actionable ?? {};
  const eventRoot = isConversion ? events.quotations.convertToOrder : events.quotations;
  const isFilled = Boolean(formElements?.length);

  const open = () => BUS.trigger(eventRoot.initTakeAction, data, actionType);
  // The history can lead back to a form that has been saved.
  useEffect(() => {
    if (!isFilled && !loading && !failed) open();
  }, []);

  const save = () => BUS.trigger(eventRoot.takeAction, data.cust_id, data);
  return (
    <>
      <FormHeader
        title={data.cust_name}
        onSave={actionType === 'cancelled' ? undefined : save}
        saveDisabled={!validations?.model || loading}
        saveIcon={isConversion ? SendHorizontal : Save}
      />
      <main class="page cards">
        {failed && <RetryNote message={NOT_OPENED} retry={open} />}
        <Container
          formElements={formElements}
          validations={validations}
          localMaster={local}
          masterStore={masterStore}
          eventRoot={eventRoot}
        />
      </main>
      {loading && <Loader saving={isFilled} />}
    </>
  );
}
