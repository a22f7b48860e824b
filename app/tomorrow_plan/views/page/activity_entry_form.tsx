import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { FormBody } from '../../../lib/views/form_body';
import { FormHeader } from '../../../lib/views/form_header';
import type { MasterLists } from '../../../master/master_lists';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { NoSlot } from './no_slot';
import { Visited } from './visited';

interface Props {
  activity: TomorrowPlanState['activity'];
  masterStore: MasterLists;
}

const { autoSave, asyncParams, takeAction } = events.tomorrowPlan.nextAction;
/** Whoever leads here has the form loaded. */
const formEvents = { autoSave, asyncParams };

/** The page that records what became of a slot, or of a reminder within one. */
export function ActivityEntryForm({ activity, masterStore }: Props) {
  const { currentActivityEntry: entry } = activity;
  if (!entry) return <NoSlot isSubmitted />;
  return (
    <>
      <FormHeader title={entry.task_name} onSave={() => BUS.trigger(takeAction)} form={activity.actionable} />
      <FormBody form={activity} eventRoot={formEvents} masterStore={masterStore}>
        <Visited names={[entry.description]} />
      </FormBody>
    </>
  );
}
