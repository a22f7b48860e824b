import type { RecordId } from './records';
import { ServerForm } from './server_form';

/** The short form in which a task is replied to. */
export class Reply extends ServerForm {
  initReplyToActionable(_task: { readonly id: RecordId }): void {}

  takeReplyToAction(): void {}
}
