import { Truck } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LogisticRequest } from '../../context/events/logistics';
import { formattedDate } from '../../lib/dates';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import { Container } from '../../lib/state_machine/views/container';
import { FormHeader } from '../../lib/views/form_header';
import { FormPage } from '../../lib/views/form_page';
import { Loader } from '../../lib/views/loader';
import { NoRecord } from '../../lib/views/no_record';
import { RetryNote } from '../../lib/views/retry_note';
import type { MasterLists } from '../../master/master_lists';
import type { AckActionState } from '../models/ack_action';
import type { LogisticsActionState } from '../models/logistics_action';
import { materialsIn } from '../models/materials';

const { logistics } = events;
const { initTakeAction, takeAction, ...ackEvents } = logistics.logisticsAck;

interface Props<State> {
  state: State;
  masterStore: MasterLists;
}

/** The page on which the user asks for material. */
export const RequestForm = ({ state, masterStore }: Props<LogisticsActionState>) =>
  state.digest.actionable || state.wasInterrupted ? (
    <FormPage
      title="Logistics"
      form={state.digest}
      open={() => BUS.trigger(logistics.initTakeAction)}
      save={() => BUS.trigger(logistics.takeAction)}
      eventRoot={logistics}
      masterStore={masterStore}
    />
  ) : (
    <NothingChosen />
  );

/** The page on which the user confirms that the material of a request has arrived. */
export const AckForm = ({ state: { data, digest }, masterStore }: Props<AckActionState>) =>
  data ? <Acknowledgement request={data} form={digest} masterStore={masterStore} /> : <NothingChosen />;

interface AcknowledgementProps {
  request: LogisticRequest;
  form: AckActionState['digest'];
  masterStore: MasterLists;
}

function Acknowledgement({ request, form, masterStore }: AcknowledgementProps) {
  const { formElements, validations, local, loading = false, failed } = form.actionable ?? {};
  return (
    <>
      <FormHeader
        title="Logistics"
        onSave={() => BUS.trigger(takeAction)}
        saveDisabled={!validations?.model || loading}
      />
      <main class="page cards" {...useMenuSwipe()}>
        <h2 class="cards-head">
          {materialsIn(request)} ({formattedDate(request.requested_date)})
        </h2>
        {failed && <RetryNote message={NOT_OPENED} retry={() => BUS.trigger(initTakeAction, request)} />}
        <Container
          formElements={formElements}
          validations={validations}
          localMaster={local}
          eventRoot={ackEvents}
          masterStore={masterStore}
        />
      </main>
      {loading && <Loader saving={Boolean(formElements?.length)} />}
    </>
  );
}

const NothingChosen = () => (
  <NoRecord title="Logistics" icon={Truck} missing="request" listAddress="/logistics/index" />
);
