/*
 * Connects the search form, the two result lists and the task detail to their events. Saving a
 * search and choosing a dashboard filter both route to a results screen first and then fetch.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { TaskManager } from '../models/task_manager';

export function search_listener(model: TaskManager, bus: EventBus): void {
  const { searchActionable, searchResults, dashboardResults, taskInView } = model;
  const { tasks, ui } = events;
  bus.bind(tasks.search_input, () => searchActionable.initSearchActionable());
  bus.bind(tasks.search.autoSave, (fieldId, value) => searchActionable.searchAutoSave(fieldId, value));
  // Without a question the last one is searched again, which is why each one is stored. The page
  // comes after the spread and so wins: a question with page 3 still starts at page 1.
  bus.bind(tasks.search.save, (question = searchActionable.searchParams) => {
    searchActionable.searchParams = question;
    bus.trigger(ui.route, '/tasks/search_results');
    searchResults.fetch({ ...question, page: 1 });
  });
  bus.bind(tasks.loadMoreSearch, () => searchResults.fetchNext());
  bus.bind(tasks.dashboardFilter, (filter) => {
    bus.trigger(ui.route, '/tasks/dashboard_results');
    dashboardResults.fetch(filter);
  });
  bus.bind(tasks.loadMoreDashboardResults, () => dashboardResults.fetchNext());
  bus.bind(tasks.detail, (id) => taskInView.showDetail(id));
}
