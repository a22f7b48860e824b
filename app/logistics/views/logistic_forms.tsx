import { Truck } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LogisticRequest } from '../../context/events/logistics';
import { formattedDate } from '../../lib/dates';
import type { WithForms } from '../../lib/state_machine/state_fusion';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import { materialsIn } from '../models/materials';

const { logistics } = events;
const { initTakeAction, takeAction, ...ackEvents } = logistics.logisticsAck;

interface Props<Subject> {
  state: WithForms<Subject>;
  masterStore: MasterLists;
}

/** The page on which the user asks for material. */
export const RequestForm = ({ state, masterStore }: Props<unknown>) => (
  <FormPage
    title={() => 'Logistics'}
    form={state.digest}
    open={() => BUS.trigger(logistics.initTakeAction)}
    nothing={<NothingChosen />}
    save={() => BUS.trigger(logistics.takeAction)}
    eventRoot={logistics}
    masterStore={masterStore}
  />
);

/** The page on which the user confirms that the material of a request has arrived. */
export const AckForm = ({ state, masterStore }: Props<LogisticRequest>) => (
  <FormPage
    title={() => 'Logistics'}
    form={state.digest}
    open={(request) => BUS.trigger(initTakeAction, request)}
    nothing={<NothingChosen />}
    save={() => BUS.trigger(takeAction)}
    eventRoot={ackEvents}
    masterStore={masterStore}
  >
    {(request) => (
      <h2 class="cards-head">
        {materialsIn(request)} ({formattedDate(request.requested_date)})
      </h2>
    )}
  </FormPage>
);

const NothingChosen = () => (
  <NoRecord title="Logistics" icon={Truck} missing="request" listAddress="/logistics/index" />
);
