/*
 * Draws a task whose rows come from column definitions in the state, not from fixed markup. The
 * view asks for the task by the route's id, and for the lists if no definitions are there yet.
 * `Columns` then goes through the definitions, has `ColumnValue` draw each value the task has, and
 * adds a button where the value can filter the list.
 */
import { Funnel, Reply } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isSameId } from '../../lib/forms/choices';
import type { FormState } from '../../lib/state_machine/types';
import { recordsIn } from '../../lib/values';
import { BarIcon } from '../../lib/views/bar_icon';
import type { RouteOptions } from '../../routes';
import { TimelineView } from '../../task_kit/views/entry_lists';
import { Loader } from '../../task_kit/views/loader';
import { LoadingView } from '../../task_kit/views/loading_view';
import { RetryControl } from '../../task_kit/views/retry_control';
import { TitleBar } from '../../task_kit/views/title_bar';
import type { ColumnDefinition, TaskNote, TaskRecord } from '../models/records';
import type { TaskInViewState } from '../models/task_in_view';
import { ColumnValue } from './column_value';
import { NameValue } from './name_value';
import { NotesRenderer } from './notes_renderer';
import { TaskContextView } from './task_context_view';
import './task_detail_view.css';

/**
 * Names only the parts of the state that the view reads, so a caller can pass a small object.
 * Without `replyToActionable`, no reply counts as loading.
 */
interface Props {
  options: RouteOptions;
  tasks: {
    readonly expel: {
      readonly taskInView: TaskInViewState;
      /** Which values of a task are shown, and how; nothing before a list has come. */
      readonly definitions?: readonly ColumnDefinition[];
      readonly activeTab: string;
    };
    readonly digest: { readonly replyToActionable?: FormState };
  };
}

const { detail, replyTo, moreAssignedTo, moreLikeSubject } = events.tasks;

const goTo = (path: string) => BUS.trigger(events.ui.route, path);

/** One task, whose rows the server describes. No route leads here yet. */
export function TaskDetailView({ options, tasks }: Props) {
  const id = Number(options.id);
  const { taskInView, definitions, activeTab } = tasks.expel;
  const { loading, failed } = taskInView;
  // Until the asked-for task comes, the state may hold the one opened before, which must not
  // appear under this id.
  const task = isSameId(taskInView.task?.id, id) ? taskInView.task : null;
  const isReplyLoading = tasks.digest.replyToActionable?.loading;
  useEffect(() => BUS.trigger(detail, id), [id]);
  useEffect(() => {
    // The lists tell it, and after a restart there is none.
    if (!definitions) BUS.trigger(events.tasks.list);
  }, []);

  // The signs of loading take turns: `LoadingView` fills the page while there is neither task nor
  // failure, and `Loader` shows while a task in view is loaded again or a reply is loading. After
  // a failure, a task that is there stays, with the retry control above its values. Values and
  // notes need `assigned_to`; without it the task shows only its context.
  return (
    <>
      <TitleBar
        title={task || failed ? 'Task Details' : 'Loading'}
        showBackButton
        onBack={() => goTo('/tasks/list')}
        showEditButton={Boolean(task?.can_edit)}
        onEdit={() => goTo(`/tasks/edit/${id}`)}
        customButton={
          task && <BarIcon label="Reply" icon={Reply} onClick={() => BUS.trigger(replyTo.init, task)} />
        }
      />
      <Loader loaderHidden={!(task && loading) && !isReplyLoading} />
      <main class="page cards">
        {task && <TaskContextView task={task} />}
        {failed && <RetryControl message="Unable to load task details" event={detail} eventArgs={[id]} />}
        {!task && !failed && <LoadingView />}
        {Boolean(task?.assigned_to) && task && (
          <>
            <Columns task={task} definitions={definitions ?? []} activeTab={activeTab} />
            <TimelineView entries={recordsIn<TaskNote>(task.notes)} entryRenderer={NotesRenderer} />
          </>
        )}
      </main>
    </>
  );
}

interface ColumnsProps {
  task: TaskRecord;
  definitions: readonly ColumnDefinition[];
  activeTab: string;
}

/**
 * Keeps the order of `definitions`. Each one names its value twice: `id` picks the filter and
 * `display_id` the property that is read, and the two can differ, as `assigned_to_id` and
 * `assigned_to_ids` do.
 */
function Columns({ task, definitions, activeTab }: ColumnsProps) {
  /** What has the list hold only tasks with the same value. */
  const filters: Readonly<Record<string, () => void>> = {
    assigned_to_id: () => BUS.trigger(moreAssignedTo, task.assigned_to),
    subject: () => BUS.trigger(moreLikeSubject, task.subject ?? ''),
  };
  // Goes to the list before it sends the filter: with `activeTab` at "High", the route becomes
  // `/tasks/list/High`, then the filter's event follows.
  const showMore = (filter: () => void) => {
    goTo(`/tasks/list/${activeTab}`);
    filter();
  };
  // A column stays if the task has the property at all, so false or null still gets a row. A test
  // for truth would drop them.
  return (
    <section class="card">
      <dl class="card-body card-lead">
        {definitions
          .filter(({ display_id }) => Object.hasOwn(task, String(display_id)))
          .map((definition) => {
            // Undefined for a column that can't filter, whose value is then drawn without the
            // button.
            const filter = filters[String(definition.id)];
            const name = String(definition.label ?? '');
            // The property's name is known only at run time, so `Reflect.get` reads it where the
            // record's type has no such key.
            const value = (
              <ColumnValue definition={definition} value={Reflect.get(task, String(definition.display_id))} />
            );
            return (
              <NameValue
                key={String(definition.id)}
                name={name}
                value={
                  filter ? (
                    <div class="filtered-value">
                      <span>{value}</span>
                      <BarIcon label={`Same ${name}`} icon={Funnel} onClick={() => showMore(filter)} />
                    </div>
                  ) : (
                    value
                  )
                }
              />
            );
          })}
      </dl>
    </section>
  );
}
