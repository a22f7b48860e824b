import type { PlanEntry } from '../../models/plan_records';
import type { PlanPurpose } from './plan_container';

interface Props {
  task: PlanEntry;
  /** Its place in the list, from 0. */
  zIndex: number;
  purpose?: PlanPurpose;
  isDropdownOpen: boolean;
  /** A slot is being removed or marked as done. */
  loading: boolean;
}

/** One slot of a day, or what a colleague proposes for it, with what can be done about it. */
export const TimelineTask = ({ task }: Props) => <li class="row">{task.task_name}</li>;
