import type { Query } from '../../lib/query_string';
import { ServerForm } from './server_form';
import { byCookieAsJson } from './task_server';

/** The form in which tasks are searched. It opens again with what was searched last. */
export class TaskSearch extends ServerForm {
  /** What is searched: the form as of its last edit, or what the results are about that the user has come back to. */
  searchParams: Query = {};

  initSearchActionable(): Promise<void> {
    return this.open(null, 'tasks/search_meta', { client: byCookieAsJson, values: this.searchParams });
  }

  searchAutoSave(fieldId: string, value: unknown): void {
    this.autoSave(fieldId, value);
    this.searchParams = this.chosenLists(this.form.values);
  }
}
