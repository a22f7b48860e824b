import { events } from '../../context/events';
import { isSameId } from '../../lib/forms/choices';
import { router } from '../../routes';
import type { RecordId } from './records';
import { TaskForm } from './task_form';
import { byCookieAsJson } from './task_server';

/** The short form in which a task is replied to. */
export class Reply extends TaskForm {
  private replyToId: RecordId | null = null;

  /** Loads the form for a task. Its screen asks for that too, since a restart can lead there. */
  async initReplyToActionable({ id }: { readonly id: RecordId }): Promise<void> {
    if (isSameId(this.replyToId, id) && !this.shown?.failed) return;
    this.replyToId = id;
    await this.open(id, `tasks/${id}/reply_to`, { client: byCookieAsJson, unchecked: true });
    const { error } = this.shown ?? {};
    if (error) this.bus.trigger(events.ui.alert, error, 'Info');
  }

  /** Sends the reply. Its screen stays until the server has taken it. */
  takeReplyToAction(accepted: () => void): Promise<void> {
    return this.saveTask(`tasks/${this.replyToId}`, {
      method: 'PUT',
      accepted,
      message: 'Task edited',
      leave: () => router.back(1, '/tasks/dashboard'),
    });
  }

  close(): void {
    this.replyToId = null;
  }
}
