import type { DayPlanState } from '../../models/plan_records';
import type { PlanPurpose } from './plan_container';

interface Props {
  model: DayPlanState;
  purpose?: PlanPurpose;
  filterOptionsVisible: boolean;
  /** Hears of the picked day; an empty text leaves the choice to the server. */
  dateChanged: (date: string) => void;
}

/** The panel in which another day is picked. */
export const DateSelection = (_: Props) => null;
