/*
 * Draws the task list with its tabs, filter chip and menu. The state holds a paged list for each
 * tab, and `activeTab` picks the one whose rows go through `TaskDays`. The list is asked for as
 * the screen opens; paging, reloading and scroll reports go to `TaskPagesView` as event names.
 */
import { ListTodo } from 'lucide-preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { gotoUrl } from '../../routes';
import { RetryControl } from '../../task_kit/views/retry_control';
import { TabHeader } from '../../task_kit/views/tab_header';
import { TitleBar } from '../../task_kit/views/title_bar';
import { TABS } from '../models/task_lists';
import { FilterChip } from './filter_chip';
import type { TaskScreenProps } from './screen';
import { TaskDays } from './task_days';
import { TaskMenu } from './task_menu';
import { TaskPagesView } from './task_pages_view';

/**
 * The events take the name `tasks` here, so the view receives the state of that name as `state`.
 */
const { tasks } = events;
const NOT_LOADED = 'Unable to load the task list';
const toDashboard = gotoUrl('/tasks/dashboard', true);

/** The user's tasks by importance, under the days on which they were made. */
export function TaskListView({ tasks: state }: Pick<TaskScreenProps, 'tasks'>) {
  const { activeTab, tasks: lists, filter } = state.expel;
  const list = lists[activeTab];
  const { failed, pageFailed } = list;
  // Under another filter, nothing that was found without it may be seen.
  useLayoutEffect(() => BUS.trigger(tasks.list), []);
  // The `key` gives each tab a `TaskPagesView` of its own, so no tab takes over another's place.
  // When a later page fails, the control in `head` reloads the list, while the one under the rows
  // asks for that page again. With `failed` set, `TaskPagesView` already offers the reload, hence
  // the check.
  return (
    <>
      <TitleBar title="Tasks" showBackButton onBack={toDashboard} customButton={<TaskMenu />} />
      <main class="page fill" {...useMenuSwipe()}>
        <TabHeader tabs={TABS} activeTab={activeTab} rootEvent={tasks.tabRoot} />
        <TaskPagesView
          key={activeTab}
          list={list}
          nextPage={tasks.loadMore}
          reload={tasks.list}
          question={activeTab}
          failure={NOT_LOADED}
          empty={
            <EmptyState icon={ListTodo}>
              <span class="caps">No Tasks.</span>
            </EmptyState>
          }
          reportScrollsAs={tasks.scroll}
          head={
            <>
              <FilterChip filter={filter} />
              {pageFailed && !failed && <RetryControl message={NOT_LOADED} event={tasks.list} />}
            </>
          }
        >
          <TaskDays tasks={list.rows} />
        </TaskPagesView>
      </main>
    </>
  );
}
