import { events } from '../../context/events';
import { searchScrolled } from '../models/search_results';
import type { TaskScreenProps } from './screen';
import { TaskBaseSearchView } from './task_base_search_view';

export const TaskSearchResultView = ({ tasks }: TaskScreenProps) => (
  <TaskBaseSearchView
    title="Search results"
    results={tasks.expel.searchState}
    nextPage={events.tasks.loadMoreSearch}
    reload={events.tasks.search.save}
    reportScrollsAs={searchScrolled}
    source="/tasks/search"
  />
);
