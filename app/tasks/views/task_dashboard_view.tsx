/*
 * Draws the dashboard's counters and charts and asks for their figures as it opens.
 * `TaskDashboardView` starts the load and shows its progress and its failure, while `Figures`
 * turns whatever data the state holds into a retry control, an empty state or the charts. After a
 * failed load, figures that came earlier stay in view under the retry control.
 */
import { ListTodo } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { isEmpty } from '../../lib/values';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { RetryControl } from '../../task_kit/views/retry_control';
import { NOBODY } from '../models/records';
import { MyTaskChart } from './my_task_chart';
import { PendingCounters } from './pending_counters';
import type { TaskScreenProps } from './screen';
import { UserTaskChart } from './user_report';
import './task_dashboard.css';

const { dashboard: load, refreshUrl } = events.tasks;
const NOT_LOADED = 'Could not load the figures. Check the network and try again.';

/** Where the tasks stand that the user has to do with, and those of an employee. */
export function TaskDashboardView({ tasks }: TaskScreenProps) {
  const { data, loading, error } = tasks.dashboard;
  const isKnown = tasks.expel.logged_in_user_id !== NOBODY;
  useEffect(() => BUS.trigger(load), []);
  // Each attempt to load the figures is also one to learn whose they are.
  useEffect(() => {
    // The effect runs as `loading` flips, so each attempt asks once at most, and the flip back to
    // false asks for nothing.
    if (loading && !isKnown) BUS.trigger(refreshUrl);
  }, [loading]);
  return (
    <>
      <main class="page cards task-dashboard" {...useMenuSwipe()}>
        {error && !data?.error && <RetryControl message={NOT_LOADED} event={load} />}
        <Figures tasks={tasks} />
      </main>
      {loading && <Loader />}
    </>
  );
}

function Figures({ tasks: { dashboard, expel } }: Pick<TaskScreenProps, 'tasks'>) {
  const { data, config } = dashboard;
  const userId = expel.logged_in_user_id;
  // The order counts: `error` can't be read from missing data, and an answer with an error must
  // not reach the charts.
  if (!data) return null;
  if (data.error) return <RetryControl message={String(data.error)} event={load} />;
  if (isEmpty(data)) return <EmptyState icon={ListTodo}>No tasks is created</EmptyState>;
  return (
    <>
      <PendingCounters data={data} userId={userId} />
      <MyTaskChart
        data={data}
        config={config}
        userId={userId}
        learningSorvikEnabled={expel.learning_sorvik_enabled}
      />
      <UserTaskChart userReports={expel.userReports} />
    </>
  );
}
