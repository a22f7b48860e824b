import type { RouteOptions } from '../../../routes';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';

interface Props {
  details: TomorrowPlanState;
  routingOpts: RouteOptions;
}

/** What has been waiting, grouped by what there is to do. */
export const GroupedPendingReminders = (_: Props) => <main class="page" />;
