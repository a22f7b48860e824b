import { Calendar } from 'lucide-preact';
import { formattedDate } from '../../../lib/dates';
import type { useFilterPanel } from '../../../lib/views/filter_panel';
import type { Slot } from '../../models/plan_records';

/** How much of the day is planned. */
export function PlannedTotal({ slots }: { slots: readonly Slot[] }) {
  const minutes = slots.reduce((sum, { duration_in_mins }) => sum + (Number(duration_in_mins) || 0), 0);
  if (minutes <= 0) return null;
  return (
    <p>
      Total Planned :{' '}
      <b>
        {Math.floor(minutes / 60)}Hrs, {minutes % 60}Mins
      </b>
    </p>
  );
}

interface Props extends Partial<ReturnType<typeof useFilterPanel>['button']> {
  planDate: string | null;
}

/** Names the day of the plan, and opens the panel in which another one is picked. */
export function DateButton({ planDate, ...button }: Props) {
  const date = formattedDate(planDate);
  return (
    <button
      type="button"
      class="more keep plan-date"
      aria-label={date ? `Plan date: ${date}` : 'Plan date'}
      {...button}
    >
      <Calendar />
      {date}
    </button>
  );
}
