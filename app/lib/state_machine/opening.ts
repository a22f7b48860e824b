import type { Page } from '../../mixins/page_in_view';
import type { CompiledForm } from './compiled_form';
import type { FormRules, InitOptions } from './form_options';
import type { Submission } from './submittable_data';
import type { FormDefinition } from './types';
import type { AcceptedValues, UnsavedAnswers } from './unsaved_answers';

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
  /** It holds something of its user's. */
  isBegun = false;
  submission: Sent | undefined;
  /** Settles once the server's answer to that has been dealt with. */
  answered: Promise<void> | undefined;
  /** What the server has taken, while its files are still missing. It isn't sent again. */
  accepted: AcceptedValues | undefined;
  /** Why the last submission failed. */
  submitError: string | undefined;
  /** It was saved, or its user has given it up: it is about nothing any more. */
  isOver = false;

  constructor(
    /** How it was asked for last. The same record can come from several lists. */
    public init: InitOptions = {},
    /** Tells the form and its record from all others. */
    readonly about = '',
    /** What the user puts in, as the phone keeps it. */
    readonly unsaved?: UnsavedAnswers,
  ) {}

  /** Keeps what the user has put into a field, unless nobody wants it any more. */
  keep(...answer: Parameters<UnsavedAnswers['keep']>): void {
    if (this.isOver) return;
    this.isBegun = true;
    this.unsaved?.keep(...answer);
  }

  /** The user goes on filling in the form while a draft of it is saved. */
  get isBusy(): boolean {
    return this.isLoading || this.submission?.isDraft === false;
  }
}
