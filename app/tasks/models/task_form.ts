import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { SubmitOptions } from '../../lib/state_machine/form_options';
import { taskIn } from './records';
import { ServerForm } from './server_form';
import { taskChanged } from './task_model';

interface Change extends Pick<SubmitOptions, 'data' | 'accepted'> {
  method: 'POST' | 'PUT';
  /** Tells the user that it is done. */
  message: string;
  /** Leaves the form, unless the user has done so already. */
  leave: () => void;
}

/** A form that makes or changes a task. Whoever is interrupted, for instance by a message, finds it half filled in. */
export abstract class TaskForm extends ServerForm {
  constructor(bus: EventBus) {
    super(bus, { keeps: 'untilLeft' });
  }

  protected saveTask(path: string, { message, leave, ...change }: Change): Promise<void> {
    return this.save(path, {
      ...change,
      success: ({ answer, wasLeft }) => {
        const task = taskIn(answer);
        if (task) this.bus.trigger(taskChanged, task);
        this.bus.trigger(events.flash.show, message);
        if (!wasLeft) leave();
      },
    });
  }
}
