import type { Page } from '../../mixins/page_in_view';
import type { CompiledForm } from './compiled_form';
import type { GivenValues } from './conditions';
import type { FormRules } from './form_options';
import type { Submission } from './submittable_data';
import type { FormDefinition } from './types';
import type { AcceptedValues, UnsavedAnswers } from './unsaved_answers';

/** The record that a form is opened for. */
export interface RecordOfForm {
  /** Tells the record, with its customer, from all others. */
  readonly key?: string;
  readonly custId: string | null;
  readonly mode?: string;
  readonly formElements?: GivenValues;
  /** What the user puts in, as the phone keeps it. */
  readonly unsaved?: UnsavedAnswers;
  readonly isOnServer?: boolean;
  readonly reopen?: () => void;
}

/** What of a form is on its way to the server. */
export interface Sent extends Submission {
  readonly isDraft: boolean;
  /** Whether the user is on another page or at another record by now. */
  readonly wasLeft: () => boolean;
  /** Where it was sent from. */
  readonly page: Page;
}

/** A form while it is open for one record. What is on its way for this record has nothing to do with the next one. */
export class Opening {
  form: CompiledForm | undefined;
  rules: FormRules | undefined;
  /** Outlives the fields, which are gone once the form has been submitted. */
  definition: Readonly<FormDefinition> | undefined;
  isLoading = false;
  /** Why there is no form. It is empty when the user knows already. */
  error: string | undefined;
  submission: Sent | undefined;
  /** What the server has taken, while its files are still missing. It isn't sent again. */
  accepted: AcceptedValues | undefined;
  /** Why the last submission failed. */
  submitError: string | undefined;

  constructor(readonly record: RecordOfForm = { custId: null }) {}

  /** The user goes on filling in the form while a draft of it is saved. */
  get isBusy(): boolean {
    return this.isLoading || this.submission?.isDraft === false;
  }
}
