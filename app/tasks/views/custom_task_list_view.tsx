/*
 * Shows the tasks that match the filter in the state, asks for them on the visit and for further
 * pages on demand. The filter passes through useRecordOfPage, which also gets a way to set an
 * earlier one again and a way to the dashboard, and without a filter nothing is drawn. Tapping a
 * task leads to its details, and its action opens the update.
 */
import { ListTodo } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { EmptyState } from '../../lib/views/empty_state';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { useVisit } from '../../lib/views/visit';
import { gotoUrl, router } from '../../routes';
import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskRecord } from '../models/records';
import { openUpdate } from './open_update';
import type { TaskScreenProps } from './screen';
import { TaskItem } from './task_item';
import { TaskPagesView } from './task_pages_view';

const { updateFilter, fetch, fetchNext } = events.tasks.customTaskList;
const DASHBOARD = '/tasks/dashboard';

/** The tasks that the screen before has chosen: those that wait for the user, or old ones. */
export function CustomTaskListView({ tasks }: TaskScreenProps) {
  // The filter is split off because the page goes by the one that useRecordOfPage returns. What
  // remains is the state of the list, handed on whole.
  const { filter: inHand, ...list } = tasks.customTaskList;
  const filter = useRecordOfPage(
    { subject: inHand },
    (before) => BUS.trigger(updateFilter, before),
    gotoUrl(DASHBOARD, true),
  );
  // Has to stand before the early return below, as hooks must run in the same order at each
  // drawing.
  useVisit(() => BUS.trigger(fetch));
  if (!filter) return null;

  // Whom the user only helps, the user doesn't answer for.
  const canReply = !('mentor_id[]' in filter);
  return (
    <>
      <TitleBar title="List" showBackButton onBack={() => router.back(1, DASHBOARD)} />
      <main class="page fill">
        <TaskPagesView
          list={list}
          nextPage={fetchNext}
          reload={fetch}
          failure={list.error || 'Could not load the tasks.'}
          empty={<EmptyState icon={ListTodo}>No tasks available</EmptyState>}
        >
          <ul>
            {list.rows.map((task, index) => (
              <ListedTask key={task.id} task={task} position={index + 1} canReply={canReply} />
            ))}
          </ul>
        </TaskPagesView>
      </main>
    </>
  );
}

interface Props {
  task: TaskRecord;
  /** In the list, from 1. It picks the colour. */
  position: number;
  /**
   * False as soon as the filter has the key "mentor_id[]", whatever its value, and the item's icon
   * is then left out.
   */
  canReply: boolean;
}

/**
 * Memo compares the props one by one, so a row is drawn again if its task object, its position or
 * canReply changes. A task that moves from place 3 to 2 therefore gets a new categoryId.
 */
const ListedTask = memo(({ task: { id, subject, status, assigned_to_ids }, position, canReply }: Props) => (
  <TaskItem
    title={subject}
    categoryName={subject}
    categoryId={position}
    assignTo={assigned_to_ids}
    description1={status?.label}
    onClick={gotoUrl(`/tasks/detail/${id}`)}
    showIcon={canReply}
    action={() => openUpdate(id)}
  />
));
