import type { EventBus } from '../../context/bus';
import type { Saved } from '../../mixins/write';
import type { Failure, Outcome } from '../outcome';
import type { Query } from '../query_string';
import type { KeyValueStorage } from '../storage';
import type { GivenValues } from './conditions';
import type { EditableForm } from './editable_form';
import type { FormDefinition, FormState } from './types';

/** What a form asks of the feature model that owns it. */
export interface FormOwner {
  readonly bus: EventBus;
  /** Keeps the form's newest state where the feature's views read it. `StateFusion` gives a model this. */
  withSubState?(state: FormState, offset: string, preOffset?: string): void;
  /** The customer whom the form is about, for the fields that look up the customer's appointments. */
  getSelectedCustomerId?(): string | null | undefined;
}

/**
 * What a form does of itself while it is open for one record. Its rules are made anew with each record, so what they
 * remember is never about another one.
 */
export interface FormRules {
  /** Presets the form once its definition has been taken in, and before it is first shown. */
  begin?(definition: FormDefinition): void;
  /** Gives what the form takes of the user's answer, for instance nothing of a refused one. */
  accept?(fieldId: string, value: unknown): unknown;
  /** Does what the user's edit of a field asks for besides. */
  follow?(fieldId: string): void;
  /**
   * Works out what follows from all answers as they stand. However these came in, by typing, from the owner or from
   * before a restart, the form is never shown without it.
   */
  settle?(): void;
}

export interface FormOptions {
  /** Where the server answers with the form's definition. */
  path: string;
  /** Where the filled-in form is posted. */
  submitPath: string;
  /** Sent with loads and submissions that name no purpose of their own. */
  purpose?: string | null;
  /** The feature model that owns the form. A form without one is read with `getState`. */
  context?: FormOwner;
  /** Needed only by a form without an owner. */
  bus?: EventBus;
  rules?: (form: EditableForm) => FormRules;
  /**
   * How long what was put in stays if it isn't saved: until it is, where nothing is said. Else it stays until the user
   * goes back from the form or, "forVisit", only on the page where it was put in. What is on its way, or could not be
   * saved while its user was elsewhere, waits for them in any case.
   */
  keeps?: 'untilLeft' | 'forVisit';
  /** The name of the form's state under the owner's `digest`; "actionable" unless another is given. */
  offset?: string;
  /** A name under `digest` that holds `offset`, for owners of many forms. */
  preOffset?: string;
  /** Where half-filled fields are kept, under their ids. */
  storage?: KeyValueStorage;
  /** What the addresses of the form's pages match, where it has several: `/^#\/customers\/edit/`. */
  pages?: RegExp;
  /** The form's page shows the errors in its state, so the user is not alerted. */
  showsErrors?: boolean;
}

export interface InitOptions<Subject = unknown> {
  /** What the form is about, as its owner and its page want it. The form lets go of it once it is saved. */
  subject?: Subject;
  /**
   * The record that the form is about; null for a new one, of which several can be begun. Without an id, the rest tells
   * the record from others.
   */
  id?: string | null;
  /** The purpose of this load, in place of the form's own. */
  type?: string;
  custId?: string | null;
  /** The form begins with what the server has of the record, and nothing that was put in goes over what others change. */
  isOnServer?: boolean;
  /** In the mode "edit", the user can't change fields that are `disabled_on_edit`. */
  mode?: string;
  /** What the record says of fields; conditions of type "form_elements" test it. */
  formElements?: GivenValues;
  /** Further parameters of the definition's request. */
  options?: Query;
  /**
   * Runs when the user has closed the message about a definition that could not be loaded, unless the page has been
   * left by then.
   */
  failure?: () => void;
  /** A definition that the owner already holds; nothing is asked of the server. */
  data?: FormDefinition;
  /** Asks for the definition in place of the form itself, for instance another server than the app's. */
  load?: () => Promise<Outcome<unknown>>;
}

/** The JSON body of a submission. */
export type SubmittableData = Record<string, unknown>;

export interface SubmitOptions {
  id?: string | null;
  custId?: string | null;
  /** The purpose of this submission, in place of the form's own. */
  type?: string | null;
  /** What goes into the body besides the fields. */
  data?: SubmittableData;
  /** Runs as soon as the server has taken the values, even if whoever sent them has signed out by then. */
  accepted?: () => void;
  /** Runs when the user has closed the server's message about the success; at once when it sent none. */
  success?: (saved: Saved) => void;
  failure?: (reason: Failure) => void;
  /** Sends the values in place of the form itself. They go without purpose, id and customer, and without files. */
  send?: (values: SubmittableData) => Promise<Outcome<unknown>>;
  /**
   * Stores the submission on the phone when there is no network, in place of a message about it. If it gives true,
   * the entry is gone from the form, and from what outlasts a restart.
   */
  saveLocal?: (
    body: SubmittableData,
    escalation: Record<string, unknown>,
    picturesTaken: boolean,
    wasLeft: boolean,
  ) => boolean;
  /** Saves an unfinished form on the server as a draft. The form stays as it is. */
  skipValidation?: boolean;
}
