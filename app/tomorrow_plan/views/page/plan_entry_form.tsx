import type { MasterLists } from '../../../master/master_lists';
import type { RouteOptions } from '../../../routes';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';

interface Props {
  form: TomorrowPlanState['form'];
  routingOpts: RouteOptions;
  masterStore: MasterLists;
}

/** The page on which one slot is planned, or what a colleague proposes is looked at. */
export const PlanEntryForm = (_: Props) => <main class="page cards" />;
