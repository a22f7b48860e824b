/*
 * Shows the masters of the open tab as cards, with a search field, the tabs and a button to the
 * assignment form. Rows, filters and errors come from the state passed in; the component itself
 * keeps only the typed text. Searches, tab switches and assignments go out as bus events, and
 * their results come back through the props. The lists are fetched on mount and their cache is
 * cleared on unmount, so they stay loaded while another screen merely covers them.
 */
import { Send } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { EmptyState } from '../../lib/views/empty_state';
import { FloatingButton } from '../../lib/views/floating_button';
import { useTypingPause } from '../../lib/views/typing_pause';
import { MasterTab } from '../../tasks/views/master_tab';
import { SearchHeader } from '../../tasks/views/search_header';
import { TaskPagesView } from '../../tasks/views/task_pages_view';
import { type MastersState, mastersScrolled } from '../models/masters';
import { CategoryListItem, GroupListItem, TaskListItem } from './master_cards';

const { master, assign } = events.tasks;

/**
 * Keyed by the tab names, so that the open tab picks its own filter event. A new tab needs an
 * entry here and a case in Cards, which would otherwise show the task rows for it.
 */
const SEARCHES = {
  category: master.category.updateFilter,
  group: master.group.updateFilter,
  task: master.taskTemplate.updateFilter,
} as const;

/** Milliseconds without a further letter after which the open tab is searched. */
const TYPING_PAUSE = 300;

interface Props {
  taskMaster: MastersState;
  /** Missing while another screen lies over the list, since a page has one title. */
  title: string | false;
}

/** What there is to learn, in three levels, each with a list of its own. */
export function MasterList({ taskMaster, title }: Props) {
  const { activeTab } = taskMaster;
  const list = taskMaster[activeTab];
  const [searchText, setSearchText] = useState('');
  const search = (name: string) => BUS.trigger(SEARCHES[activeTab], { name });
  const { type, stop } = useTypingPause(TYPING_PAUSE, search);
  useEffect(() => {
    BUS.trigger(master.fetch);
    return () => BUS.trigger(master.clearCache);
  }, []);

  const onSearch = (text: string) => {
    setSearchText(text);
    type(text);
  };
  // The waiting search is stopped first, or letters typed less than 300 ms ago could still be
  // searched after the field is empty. The empty search goes out only if there was text to take
  // back.
  const clearSearch = () => {
    stop();
    if (searchText) search('');
    setSearchText('');
  };
  // The reset comes before the route, so the form is not opened on what an earlier assignment
  // left.
  const assignAny = () => {
    BUS.trigger(assign.resetAssignState);
    BUS.trigger(events.ui.route, '/tasks/assign');
  };
  return (
    <>
      <SearchHeader {...{ searchText, onSearch, clearSearch }}>{title}</SearchHeader>
      <main class="page fill">
        <MasterTab activeTab={activeTab} onTabClick={(tab) => BUS.trigger(master.switchTab, tab)} />
        <TaskPagesView
          key={activeTab}
          list={list}
          nextPage={master.nextPage}
          reportScrollsAs={mastersScrolled}
          question={`${activeTab} ${list.filters.name ?? ''}`}
          shown={title !== false}
          reload={master.fetch}
          failure={list.error || 'Could not load this list.'}
          empty={<EmptyState>No {activeTab} Found</EmptyState>}
        >
          <ul>
            <Cards {...taskMaster} />
          </ul>
        </TaskPagesView>
        <FloatingButton label="Assign" icon={Send} onClick={assignAny} />
      </main>
    </>
  );
}

/**
 * The level 'task' falls under the default. Row ids need to be unique only within their level,
 * since one level is rendered at a time.
 */
function Cards({ activeTab, category, group, task }: MastersState) {
  switch (activeTab) {
    case 'category':
      return category.rows.map((row) => <CategoryListItem key={row.id} master={row} />);
    case 'group':
      return group.rows.map((row) => <GroupListItem key={row.id} master={row} />);
    default:
      return task.rows.map((row) => <TaskListItem key={row.id} master={row} />);
  }
}
