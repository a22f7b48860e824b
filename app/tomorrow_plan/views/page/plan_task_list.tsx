import type { RouteOptions } from '../../../routes';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';

interface Props {
  details: TomorrowPlanState;
  routingOpts: RouteOptions;
}

/** The activities that can be planned. */
export const PlanTaskList = (_: Props) => <main class="page" />;
