import { events } from '../../context/events';
import { dashboardResultsScrolled } from '../models/search_results';
import type { TaskScreenProps } from './screen';
import { TaskBaseSearchView } from './task_base_search_view';

/** The tasks behind a part of a chart. */
export const TaskDashboardFilterView = ({ tasks }: TaskScreenProps) => (
  <TaskBaseSearchView
    title="Dashboard details"
    results={tasks.expel.dashboardFilterState}
    nextPage={events.tasks.loadMoreDashboardResults}
    reload={events.tasks.dashboardFilter}
    reportScrollsAs={dashboardResultsScrolled}
    source="/tasks/dashboard"
  />
);
