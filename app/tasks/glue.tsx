/*
 * Picks the screen for a route of the task manager by its action and adds it to the components
 * that the page is given. The dashboard differs, since its components first get the side menu and
 * title bar. An unknown action, or a route without the numeric id it needs, gives null, and the
 * page then returns its components unchanged. The keys decide what survives a change of route:
 * actions that share a key share a mounted screen.
 */
import type { ComponentChild } from 'preact';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { loadedLater } from '../lib/views/loaded_later';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { PageFunction } from '../page_function';
import type { RouteOptions } from '../routes';
import { CustomTaskListView } from './views/custom_task_list_view';
import { PipelineView } from './views/pipeline_view';
import type { TaskScreenProps } from './views/screen';
import { TaskDashboardFilterView } from './views/task_dashboard_filter_view';
import { TaskDashboardView } from './views/task_dashboard_view';
import { TaskDetailScreen } from './views/task_detail_screen';
import { TaskListView } from './views/task_list_view';
import { TaskMenu } from './views/task_menu';
import { TaskSearchResultView } from './views/task_search_result_view';
import { TaskUpdate } from './views/task_update';

/**
 * The screens that load later are made once, outside any render. A component made anew in each
 * render would count as a different one, be mounted afresh and lose its state.
 */
const NewTaskView = loadedLater(() => import('./views/new_task_view').then((view) => view.NewTaskView));
const TaskSearchView = loadedLater(() =>
  import('./views/task_search_view').then((view) => view.TaskSearchView),
);
const ReplyTo = loadedLater(() => import('./views/reply_to').then((view) => view.ReplyTo));
const UserAssignedList = loadedLater(() =>
  import('./views/user_assigned_list').then((view) => view.UserAssignedList),
);
const Master = loadedLater(() => import('../task_masters/views/master').then((view) => view.Master));

/** The page of the task manager: one screen for each action. A screen lives on for as long as its key stays. */
export const TaskGlue: PageFunction<'tasks' | 'taskMaster'> = (components, props) => {
  // For this action screenOf gives a view in every case, so no check for null is needed here.
  if (props.options.action === 'dashboard') return [...withDashboardBar(components, props), screenOf(props)];
  const screen = screenOf(props);
  return screen ? [...components, screen] : components;
};

/** The screens of one task, whose id is a number. */
const OF_ONE_TASK = ['detail', 'update', 'edit', 'reply'];
/**
 * A route with a page shows a master only if the page is one of these and the id is a number:
 * 'group' with 12 passes, 'group' without an id shows nothing, even if the action is 'master'.
 * Without a page, only the action 'master' shows the lists.
 */
const LEVELS = ['category', 'group', 'task'];

/** The lists of masters, or one master over them. */
const showsMasters = ({ action, page, id }: RouteOptions): boolean =>
  page ? LEVELS.includes(page) && typeof id === 'number' : action === 'master';

function screenOf(props: TaskScreenProps): ComponentChild {
  const { action = '', id } = props.options;
  // Keeps these screens from being mounted without a task to ask for. 'create' is not among them,
  // since a new task has no id yet, although it shares its view with 'edit'.
  if (OF_ONE_TASK.includes(action) && typeof id !== 'number') return null;
  switch (action) {
    case 'dashboard':
      return <TaskDashboardView key="dashboard_task" {...props} />;
    case 'list':
      return <TaskListView key="task_list" {...props} />;
    case 'pipeline':
      return <PipelineView key="pipeline" {...props} />;
    case 'pending':
      return <CustomTaskListView key="custom_task_list" {...props} />;
    case 'detail':
      return <TaskDetailScreen key="detail_task" {...props} />;
    case 'update':
      return <TaskUpdate key="task_update" {...props} />;
    // Both have one key, so going straight from one to the other keeps the same view mounted with
    // its local state.
    case 'create':
    case 'edit':
      return <NewTaskView key="task_create" {...props} />;
    case 'search':
      return <TaskSearchView key="search_task" {...props} />;
    case 'search_results':
      return <TaskSearchResultView key="search_results" {...props} />;
    case 'dashboard_results':
      return <TaskDashboardFilterView key="dashboard_results" {...props} />;
    case 'reply':
      return <ReplyTo key="reply" {...props} />;
    case 'assigned_status':
      return <UserAssignedList key="user_assigned_status" {...props} />;
    // One key for the lists and for a single master, so Master stays mounted when a card is opened
    // and when the user comes back.
    case 'master':
    case 'task':
    case 'group':
    case 'category':
      return showsMasters(props.options) ? <Master key="master" {...props} /> : null;
    // The form has nothing in common with the lists, which stay as they are behind a master's own screen.
    case 'assign':
      return <Master key="assign" {...props} />;
    default:
      return null;
  }
}

/** Only the dashboard has the app's side menu. */
const withDashboardBar = (components: readonly ComponentChild[], props: TaskScreenProps): ComponentChild[] =>
  withSidebar(components, props, {
    actionlet: (
      <>
        <TitleActionBar
          title="DASHBOARD"
          iconAction={() => BUS.trigger(events.tasks.dashboard)}
          analyticsCategory="tasks"
        />
        <TaskMenu />
      </>
    ),
  });
