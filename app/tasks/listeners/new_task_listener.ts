/*
 * Connects the events for creating and editing a task to the actionable of the task manager, whose
 * form gets its field events through the shared FormListeners.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FormListeners } from '../../lib/state_machine/form_listeners';
import type { TaskManager } from '../models/task_manager';

export function new_task_listener({ actionable }: TaskManager, bus: EventBus): void {
  const { tasks, ui } = events;
  bus.bind(tasks.create, (origin) => {
    // The origin is handed over before the route changes, so the form knows it when its screen
    // opens.
    actionable.create(origin);
    bus.trigger(ui.route, '/tasks/create');
  });
  bus.bind(tasks.initNew, () => actionable.initTask());
  bus.bind(tasks.edit, (id) => actionable.edit(id));
  FormListeners(bus, tasks, actionable.form);
  bus.bind(tasks.takeAction, () => actionable.takeAction());
  bus.bind(tasks.submitChanges, (id) => actionable.takeSaveChangesAction(id));
}
