/*
 * Builds a chart model from the dashboard's answer on each render and draws stacked columns by
 * status and a doughnut by closure date. The narrowing isn't kept here: a tap on a column reports
 * an importance to the parent, which hands it back as a prop. Once narrowed, a tap on a column
 * lists tasks instead, as the legends and the doughnut do, with a filter that the model makes from
 * the tapped place.
 */
import { X } from 'lucide-preact';
import { DoughnutChart } from '../../lib/charts/entry_charts';
import { Legend } from '../../lib/charts/legend';
import { StackedBarChart } from '../../lib/charts/stacked_bars';
import { type ChartKey, ChartModel, withCount } from '../models/chart_model';
import { ANY_IMPORTANCE, type DashboardAnswer } from '../models/dashboard';
import { NOBODY, type RecordId, type TaskFilter } from '../models/records';
import './task_charts.css';

interface Props {
  data: DashboardAnswer;
  type: ChartKey;
  /** Whose tasks are counted. Until that is known, no tasks are listed. */
  userId: RecordId;
  /** The label of the importance that the status chart is narrowed to, or `ANY_IMPORTANCE`. */
  importance: string;
  onNarrow: (importance: string) => void;
  showTasks: (filter: TaskFilter) => void;
}

interface Place {
  /**
   * Counts from 0. While the columns aren't narrowed, the place of a column is also its index in
   * the model's importances.
   */
  readonly place: number;
}

/** Tasks by status and by closure date. A tap narrows the columns to an importance, or lists the tasks behind a part. */
export function TaskCharts({ data, type, userId, importance, onNarrow, showTasks }: Props) {
  const model = new ChartModel(data, userId);
  // A label that isn't among the importances gives -1, so the chart for all of them is drawn. The
  // same -1 is passed on to the model when it makes a filter.
  const chosen = model.importance.findIndex(({ label }) => label === importance);
  const isNarrowed = chosen >= 0;
  const { columns, parts } = isNarrowed
    ? model.getDetailedStatusChart(type, chosen)
    : model.constructStatusChart(type);
  const dates = model.constructDateChart(type);

  // For NOBODY there is no handler at all, so the parts don't lead to tasks. Narrowing still works
  // then, as it needs no user.
  const leadOn = (chart: 'status' | 'date') =>
    userId === NOBODY
      ? undefined
      : ({ place }: Place) => showTasks(model.getMyTaskFilter(type, chart, place, chosen));
  const showStatus = leadOn('status');
  const showDate = leadOn('date');
  // A place without an importance falls back to ANY_IMPORTANCE instead of passing undefined to the
  // parent.
  const narrow = ({ place }: Place) => onNarrow(model.importance[place]?.label ?? ANY_IMPORTANCE);

  return (
    <>
      <h2 class="chart-title">Status Vs Importance</h2>
      {isNarrowed && (
        <button
          type="button"
          class="chip"
          aria-label={`Filtered by : ${importance}. Remove`}
          onClick={() => onNarrow(ANY_IMPORTANCE)}
        >
          Filtered by : {importance}
          <X />
        </button>
      )}
      <StackedBarChart
        title="Status Vs Importance"
        columns={columns}
        parts={parts}
        unlabelled={isNarrowed}
        onSelect={isNarrowed ? showStatus : narrow}
      />
      <Legend entries={parts} onSelect={showStatus} />
      <h2 class="chart-title">Closure Date</h2>
      {dates.some(({ value }) => value > 0) ? (
        <>
          <DoughnutChart title="Closure Date" entries={dates} onSelect={showDate} />
          <Legend entries={dates} onSelect={showDate}>
            {({ label, value }) => withCount(label, value)}
          </Legend>
        </>
      ) : (
        <p class="tip">No Tasks</p>
      )}
    </>
  );
}
