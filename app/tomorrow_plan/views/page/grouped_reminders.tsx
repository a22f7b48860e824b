import type { TomorrowPlanState } from '../../models/tomorrow_plan';

interface Props {
  details: TomorrowPlanState;
  /** "today" for the plan that is being worked through, else "tomorrow". */
  purpose?: string;
}

/** The reminders that are planned together in one slot. */
export const GroupedReminders = (_: Props) => <main class="page" />;
