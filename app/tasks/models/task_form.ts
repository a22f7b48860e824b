import { events } from '../../context/events';
import type { SubmitOptions, SubmittableData } from '../../lib/state_machine/form_options';
import { type RecordId, taskIn } from './records';
import { ServerForm, type Source } from './server_form';
import { taskChanged } from './task_model';

export const NOT_SAVED = 'Unable to save changes to the task';

interface Change extends Pick<SubmitOptions, 'data' | 'accepted'> {
  method: 'POST' | 'PUT';
  /** Tells the user that it is done. */
  message: string;
  /** Leaves the form, unless the user has done so already. */
  leave: () => void;
}

/**
 * A form that makes or changes a task. Whoever leaves it half filled in, for instance to read a message, finds it so
 * when it is next opened.
 */
export abstract class TaskForm extends ServerForm {
  /** What was put into forms that aren't saved, by their paths. */
  private readonly unsaved = new Map<string, SubmittableData>();
  private path = '';

  override open(id: RecordId | null, path: string, source: Source = {}): Promise<void> {
    this.path = path;
    return super.open(id, path, { ...source, values: this.unsaved.get(path) });
  }

  override close(): void {
    const { loading, formElements = [] } = this.shown ?? {};
    const isOnItsWay = loading && formElements.length > 0;
    if (isOnItsWay) this.unsaved.delete(this.path);
    else this.unsaved.set(this.path, this.entered());
    super.close();
  }

  override reset(): void {
    this.unsaved.clear();
    super.reset();
  }

  protected saveTask(path: string, { message, leave, ...change }: Change): Promise<void> {
    const { path: form } = this;
    const entered = this.entered();
    return this.save(path, {
      ...change,
      success: ({ answer, wasLeft }) => {
        const task = taskIn(answer);
        if (task) this.bus.trigger(taskChanged, task);
        this.bus.trigger(events.flash.show, message);
        if (wasLeft) return;
        this.unsaved.delete(form);
        leave();
      },
      failure: () => {
        if (this.shown?.submitError !== undefined) return;
        // The screen that would show it is gone.
        this.unsaved.set(form, { ...entered, ...this.unsaved.get(form) });
        this.bus.trigger(events.ui.alert, NOT_SAVED, 'Info');
      },
    });
  }

  /** What the user has changed in the form, now or before it was last left. */
  private entered(): SubmittableData {
    const values = Object.entries(this.chosenLists(this.form.values));
    const changed = values.filter(([fieldId]) => this.form.getField(fieldId)?.object.dirty);
    return { ...this.unsaved.get(this.path), ...Object.fromEntries(changed) };
  }
}
