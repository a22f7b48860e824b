import { Truck } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { formattedDate } from '../../lib/dates';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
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
  data ? (
    <FormPage
      title="Logistics"
      form={digest}
      open={() => BUS.trigger(initTakeAction, data)}
      save={() => BUS.trigger(takeAction)}
      eventRoot={ackEvents}
      masterStore={masterStore}
    >
      <h2 class="cards-head">
        {materialsIn(data)} ({formattedDate(data.requested_date)})
      </h2>
    </FormPage>
  ) : (
    <NothingChosen />
  );

const NothingChosen = () => (
  <NoRecord title="Logistics" icon={Truck} missing="request" listAddress="/logistics/index" />
);
