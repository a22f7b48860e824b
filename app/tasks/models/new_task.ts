import { events } from '../../context/events';
import { isSameId } from '../../lib/forms/choices';
import { shuffle } from '../../lib/values';
import { MADE_IN_APP, type RecordId } from './records';
import { TaskForm } from './task_form';

/** What a new task is made from. */
export interface Origin {
  readonly context: object;
  readonly reason: string;
}

/** What a task comes from that the menu didn't lead to, as after a restart. */
const AD_HOC: Origin = { context: {}, reason: 'adhoc' };

const NEW = 'tasks/new';
const DEPARTMENTS = ['System Admin', 'Security Admin', 'Counter Manager', 'Accounts Manager', 'Admin'];

/** The form in which a task is created or edited. */
export class NewTask extends TaskForm {
  private newTaskContext = AD_HOC;
  /** The task that is edited; null while one is created. */
  private edited: RecordId | null = null;

  /** Notes what the next new task is made from. */
  create(origin: Origin): void {
    this.newTaskContext = origin;
  }

  /** Goes on with a new task that was begun, or begins another than those on their way to the server. */
  initTask(): Promise<void> {
    this.edited = null;
    return this.open(null, NEW, { query: { roles: someDepartments() } });
  }

  edit(id: RecordId): Promise<void> {
    this.edited = id;
    return this.open(id, `tasks/${id}/edit`, { isOnServer: true });
  }

  async takeAction(): Promise<void> {
    if (this.edited !== null) return;
    this.markMistakes();
    await this.saveTask('tasks', {
      method: 'POST',
      data: { skew_id: MADE_IN_APP, context: this.newTaskContext },
      message: 'Task Created!',
      leave: () => this.bus.trigger(events.ui.route, '/tasks/dashboard', true),
    });
  }

  async takeSaveChangesAction(id: RecordId): Promise<void> {
    if (!isSameId(this.edited, id)) return;
    this.markMistakes();
    await this.saveTask(`tasks/${id}`, {
      method: 'PUT',
      message: 'Task edited',
      leave: () => this.bus.trigger(events.ui.route, `/tasks/detail/${id}`, true),
    });
  }

  /** The form can be sent at any time, so what keeps it from going out has to stand out. */
  private markMistakes(): void {
    for (const { element, object } of this.shown?.formElements ?? []) {
      if (element.valid === false && !object.dirty) this.form.define(object.id, { dirty: true });
    }
  }
}

/** One to three of them, in any order. */
const someDepartments = (): string[] => shuffle([...DEPARTMENTS]).slice(0, 1 + Math.floor(Math.random() * 3));
