import type { RecordId } from './records';
import { ServerForm } from './server_form';

/** What a new task is made from. */
export interface Origin {
  readonly context: object;
  readonly reason: string;
}

/** The form in which a task is created or edited. */
export class NewTask extends ServerForm {
  private newTaskContext: Origin | null = null;

  /** Notes what the next new task is made from. */
  create(origin: Origin): void {
    this.newTaskContext = origin;
  }

  initTask(): void {}

  edit(_id: RecordId): void {}

  takeAction(): void {
    void this.newTaskContext;
  }

  takeSaveChangesAction(_id: RecordId): void {}

  override reset(): void {
    this.newTaskContext = null;
    super.reset();
  }
}
