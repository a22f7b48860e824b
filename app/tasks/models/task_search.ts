import { ServerForm } from './server_form';

/** The form in which tasks are searched. It opens again with what was searched last. */
export class TaskSearch extends ServerForm {
  initSearchActionable(): void {}

  searchAutoSave(_fieldId: string, _value: unknown): void {}

  takeSearchAction(): void {}
}
