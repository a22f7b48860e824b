/*
 * Shows a task notification and leads on to the task. The button appears if the user is authorized
 * for the task manager, and viewTask picks the route from the type of the event.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { UserAuthorization } from '../../lib/user_authorization';
import type { NotificationItem, NotificationSubject } from '../../push/notification_item';
import { NotificationAction, NotificationPage } from './notification_page';

export const TaskNotification = ({
  notification: { body, other_data },
}: {
  notification: NotificationItem;
}) => (
  <NotificationPage title="Learning Manager" heading={other_data?.entity_name} text={body}>
    {UserAuthorization.isTaskManagerAuthorized() && (
      <NotificationAction onClick={() => viewTask(other_data ?? {})}>View Task</NotificationAction>
    )}
  </NotificationPage>
);

/** Which of the user's tasks the dashboard shows, by what has happened. */
const DASHBOARDS: ReadonlyMap<unknown, string> = new Map([
  ['master_assessed_person_assigned', 'tasks_assessing_by_me'],
  ['master_mentor_assigned', 'tasks_mentoring_by_me'],
]);

/**
 * The two dashboard types set the chart before the route changes, since the path doesn't say which
 * chart is meant. Any type not named here, or none, leads to the task's own page, for example
 * /tasks/detail/12.
 */
function viewTask({ type, task_id }: NotificationSubject): void {
  const chartType = DASHBOARDS.get(type);
  if (chartType) {
    BUS.trigger(events.tasks.setDashboardConfig, { chartType });
    BUS.trigger(events.ui.route, '/tasks/dashboard');
  } else if (type === 'master_assigned') {
    BUS.trigger(events.ui.route, '/tasks/pipeline');
  } else {
    BUS.trigger(events.ui.route, `/tasks/detail/${encodeURIComponent(task_id ?? '')}`);
  }
}
