/*
 * Connects the shared form page to the events that record an outcome. FormPage gets the activity
 * state as its form; opening sends the entry with its status and purpose, and saving triggers
 * takeAction without arguments, so what is saved has to be in the model by then.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { FormPage } from '../../../lib/views/form_page';
import type { MasterLists } from '../../../master/master_lists';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { NoSlot } from './no_slot';
import { Visited } from './visited';

interface Props {
  activity: TomorrowPlanState['activity'];
  masterStore: MasterLists;
}

const { initTakeAction, autoSave, asyncParams, takeAction } = events.tomorrowPlan.nextAction;
/**
 * Made once outside the component, so each render passes the same object.
 */
const formEvents = { autoSave, asyncParams };

/** The page that records what became of a slot, or of a reminder within one. */
export const ActivityEntryForm = ({ activity, masterStore }: Props) => (
  <FormPage
    title={({ entry }) => entry.task_name}
    form={activity}
    open={({ entry, status, purpose }) => BUS.trigger(initTakeAction, entry, status, purpose)}
    nothing={<NoSlot isSubmitted />}
    save={() => BUS.trigger(takeAction)}
    eventRoot={formEvents}
    masterStore={masterStore}
  >
    {({ entry }) => <Visited names={[entry.description]} />}
  </FormPage>
);
