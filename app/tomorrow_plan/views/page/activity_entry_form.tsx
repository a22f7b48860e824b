import type { MasterLists } from '../../../master/master_lists';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';

interface Props {
  activity: TomorrowPlanState['activity'];
  masterStore: MasterLists;
}

/** The page that records what became of a slot, or of a reminder within one. */
export const ActivityEntryForm = (_: Props) => <main class="page cards" />;
