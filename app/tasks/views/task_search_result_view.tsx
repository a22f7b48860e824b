/*
 * Shows the state of the last search in the shared search list, with the events that load further
 * pages and reload it.
 */
import { events } from '../../context/events';
import type { TaskScreenProps } from './screen';
import { TaskBaseSearchView } from './task_base_search_view';

export const TaskSearchResultView = ({ tasks }: TaskScreenProps) => (
  <TaskBaseSearchView
    title="Search results"
    results={tasks.expel.searchState}
    nextPage={events.tasks.loadMoreSearch}
    reload={events.tasks.search.save}
    source="/tasks/search"
  />
);
