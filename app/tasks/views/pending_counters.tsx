/*
 * Draws two counts from the dashboard's answer and makes a count a button where there are tasks to
 * list. A tap hands the counter's filter to the custom task list first, and then routes to the
 * pending tasks.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DashboardAnswer } from '../models/dashboard';
import { NOBODY, OPEN_STATUSES, status, type TaskFilter } from '../models/records';
import '../../lib/views/figures.css';

interface Props {
  data: DashboardAnswer;
  userId: number;
}

/** How many tasks wait for the user's help or assessment. */
export const PendingCounters = ({ data, userId }: Props) => {
  // While the user is NOBODY both filters are false, so the counters still show their numbers but
  // lead nowhere.
  const isKnown = userId !== NOBODY;
  const { awaitsAssessment } = status;
  return (
    <div class="figures">
      <Counter
        label="Pending Help"
        count={data.pending_get_help_from}
        filter={isKnown && { 'mentor_id[]': userId, 'status_id[]': [...OPEN_STATUSES, awaitsAssessment] }}
      />
      <Counter
        label="Pending Assessment"
        count={data.pending_assessment}
        filter={isKnown && { 'assessed_by[]': userId, 'status_id[]': [awaitsAssessment] }}
      />
    </div>
  );
};

interface CounterProps {
  label: string;
  count: number | null | undefined;
  /** What lists the tasks, if that can be said yet. */
  filter: TaskFilter | false;
}

function Counter({ label, count, filter }: CounterProps) {
  const text = `${label} (${count ?? 0})`;
  // A count of null, undefined or 0 stays plain text: null reads as "Pending Help (0)". A count of
  // 3 becomes a button, provided there is a filter.
  if (!Number(count) || !filter) return <p class="figure short">{text}</p>;
  const showTasks = () => {
    BUS.trigger(events.tasks.customTaskList.updateFilter, filter);
    BUS.trigger(events.ui.route, '/tasks/pending');
  };
  return (
    <button type="button" class="figure short" onClick={showTasks}>
      {text}
    </button>
  );
}
