/*
 * Draws a card in which the user chooses a kind of task and sees the charts for it. The card keeps
 * no state: kind and importance come from the config, and a choice only triggers
 * setDashboardConfig on the bus. Asking for the tasks behind a chart leads either to the pipeline
 * or to a filtered list.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ChoiceBox } from '../../lib/views/choice_box';
import {
  ANY_IMPORTANCE,
  type ChartType,
  type DashboardAnswer,
  type DashboardConfig,
} from '../models/dashboard';
import { OPEN_STATUSES, type TaskFilter } from '../models/records';
import { TaskCharts } from './task_charts';

interface Props {
  data: DashboardAnswer;
  /**
   * Choosing another kind also sets the importance back to ANY_IMPORTANCE, while narrowing the
   * chart sends the importance alone and names no kind.
   */
  config: DashboardConfig;
  userId: number;
  learningSorvikEnabled: boolean;
}

const { setDashboardConfig, pipeline, dashboardFilter } = events.tasks;

/** The tasks that the user has to do with, one kind at a time. */
export const MyTaskChart = memo(({ data, config, userId, learningSorvikEnabled }: Props) => (
  <section class="card">
    <div class="card-body card-lead">
      <ChoiceBox
        label="Tasks to show"
        value={config.chartType}
        options={captions(learningSorvikEnabled)}
        onChange={(chartType) => BUS.trigger(setDashboardConfig, { data: ANY_IMPORTANCE, chartType })}
      />
      <TaskCharts
        data={data}
        type={config.chartType}
        userId={userId}
        importance={config.data}
        onNarrow={(importance) => BUS.trigger(setDashboardConfig, { data: importance })}
        showTasks={(filter) => showTasks(filter, Boolean(data.pipeline_mode))}
      />
    </div>
  </section>
));

/**
 * For learning, only the first two captions change. The ids stay, so the chosen kind remains valid
 * under either wording.
 */
const captions = (isLearning: boolean): { id: ChartType; name: string }[] => [
  { id: 'tasks_assigned_to_me', name: isLearning ? 'My Learning tasks' : 'Task assigned to me' },
  { id: 'tasks_owned_by_me', name: isLearning ? 'Task Created by me' : 'Task assigned by me' },
  { id: 'tasks_mentoring_by_me', name: 'Help' },
  { id: 'tasks_assessing_by_me', name: 'Assessement' },
  { id: 'tasks_of_team', name: 'My Team' },
];

/** What users still have to learn stands in the pipeline; all other tasks are listed. */
function showTasks(filter: TaskFilter, hasPipeline: boolean): void {
  // The status is converted because includes compares strictly, and a "2" would not be found among
  // numbers. A filter without a status gives NaN and so leads to the list, as does one without an
  // assignee.
  if (hasPipeline && filter.assigned_to_id && OPEN_STATUSES.includes(Number(filter.status))) {
    // The filter is set before the route changes, so that it is in place when the pipeline opens.
    BUS.trigger(pipeline.setFilter, filter);
    BUS.trigger(events.ui.route, '/tasks/pipeline');
  } else BUS.trigger(dashboardFilter, filter);
}
