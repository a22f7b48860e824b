import { events } from '../../context/events';
import type { TaskScreenProps } from './screen';
import { TaskBaseSearchView } from './task_base_search_view';

/** The tasks behind a part of a chart. */
export const TaskDashboardFilterView = ({ tasks }: TaskScreenProps) => (
  <TaskBaseSearchView
    title="Dashboard details"
    results={tasks.expel.dashboardFilterState}
    nextPage={events.tasks.loadMoreDashboardResults}
    reload={events.tasks.dashboardFilter}
    source="/tasks/dashboard"
  />
);
