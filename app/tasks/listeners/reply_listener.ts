import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { TaskManager } from '../models/task_manager';

export function reply_listener({ replyToActionable }: TaskManager, bus: EventBus): void {
  const { tasks, ui } = events;
  bus.bind(tasks.replyTo.init, (task) => {
    bus.trigger(ui.route, `/tasks/reply/${task.id}`);
    replyToActionable.initReplyToActionable(task);
  });
  bus.bind(tasks.replyTo.autoSave, (fieldId, value) => replyToActionable.autoSave(fieldId, value));
  bus.bind(tasks.replyTo.save, () => replyToActionable.takeReplyToAction());
  bus.bind(tasks.replyTo.close, () => replyToActionable.close());
}
