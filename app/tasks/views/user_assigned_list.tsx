/*
 * Shows three lists for one employee under tabs, with one search field above them. Entering the
 * screen, or changing the employee, triggers `initialize` with the id; after that, tab clicks and
 * searches go out as events and the lists come back in `tasks.userAssigned`. All three lists are
 * drawn at all times, and the open tab only decides which one is visible.
 */
import { ListTodo } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { EmptyState } from '../../lib/views/empty_state';
import { useTypingPause } from '../../lib/views/typing_pause';
import type { PagesState } from '../models/pagination';
import type { MasterType, RecordId } from '../models/records';
import { reloadAssigned } from '../models/user_assigned';
import { AssignedCategoryItem, AssignedGroupItem, AssignedTaskItem } from './assigned_items';
import { MasterTab } from './master_tab';
import type { TaskScreenProps } from './screen';
import { SearchHeader } from './search_header';
import { TaskPagesView } from './task_pages_view';

const { initialize, switchTab, search, loadMore } = events.tasks.userAssigned;

/** Milliseconds without a further letter after which all three lists are searched. */
const TYPING_PAUSE = 500;

/** What was assigned to one employee: whole categories, groups, and single tasks. */
export function UserAssignedList({ options, tasks }: TaskScreenProps) {
  // As text the id is compared by value in the effect below, so `initialize` runs again only for
  // another employee, not for each new `options` object.
  const userId = String(options.userId);
  const { currentTab, category, group, task } = tasks.userAssigned;
  // Clearing the field calls `type` with an empty text, so it takes the same way as typing and
  // replaces a search that is still waiting.
  const { type } = useTypingPause(TYPING_PAUSE, (text) => BUS.trigger(search, text));
  // Before the screen shows what was assigned to the last employee.
  useLayoutEffect(() => BUS.trigger(initialize, userId), [userId]);
  // Rows are keyed by their id, so those already drawn are kept when further pages are added.
  return (
    <>
      <SearchHeader onSearch={type} clearSearch={() => type('')}>
        Assign List
      </SearchHeader>
      <main class="page fill">
        <MasterTab activeTab={currentTab} onTabClick={(tab) => BUS.trigger(switchTab, tab)} />
        <AssignedList tab="category" openTab={currentTab} list={category} empty="No Assigned Categories">
          {category.rows.map((row) => (
            <AssignedCategoryItem key={row.id} row={row} />
          ))}
        </AssignedList>
        <AssignedList tab="group" openTab={currentTab} list={group} empty="No Assigned Groups">
          {group.rows.map((row) => (
            <AssignedGroupItem key={row.id} row={row} />
          ))}
        </AssignedList>
        <AssignedList tab="task" openTab={currentTab} list={task} empty="No Assigned Tasks">
          {task.rows.map((row) => (
            <AssignedTaskItem key={row.id} row={row} />
          ))}
        </AssignedList>
      </main>
    </>
  );
}

interface Props {
  tab: MasterType;
  /**
   * A list whose `tab` differs from this one is hidden by its class rather than removed, since
   * removing it would lose its scroll position.
   */
  openTab: MasterType;
  /**
   * The id is all that is asked of a row here, so lists of categories, groups and tasks all fit.
   * The caller draws the rows and passes them as `children`.
   */
  list: PagesState<{ readonly id: RecordId }>;
  empty: string;
  children: ComponentChildren;
}

/** Each list stays where it was scrolled to while another one is in sight. */
const AssignedList = ({ tab, openTab, list, empty, children }: Props) => (
  <div class={tab === openTab ? 'fill' : 'hidden'}>
    <TaskPagesView
      list={list}
      nextPage={loadMore}
      reload={reloadAssigned}
      failure={list.error || 'Could not load this list.'}
      empty={<EmptyState icon={ListTodo}>{empty}</EmptyState>}
    >
      <ul>{children}</ul>
    </TaskPagesView>
  </div>
);
