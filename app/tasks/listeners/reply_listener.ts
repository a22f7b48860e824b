/*
 * Connects the events for replying to a task to their actionable, from opening the screen through
 * the form fields to saving and closing.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FormListeners } from '../../lib/state_machine/form_listeners';
import type { TaskManager } from '../models/task_manager';

export function reply_listener({ replyToActionable, dashboardResults }: TaskManager, bus: EventBus): void {
  const { tasks, ui } = events;
  // The address carries only the id, so the task itself is given to the model here, after the
  // route event.
  bus.bind(tasks.replyTo.init, (task) => {
    bus.trigger(ui.route, `/tasks/reply/${task.id}`);
    replyToActionable.initReplyToActionable(task);
  });
  FormListeners(bus, tasks.replyTo, replyToActionable.form);
  bus.bind(tasks.replyTo.save, () =>
    // The task may no longer be one of those that the dashboard has led to.
    replyToActionable.takeReplyToAction(() => dashboardResults.fetch()),
  );
  bus.bind(tasks.replyTo.close, () => replyToActionable.close());
}
