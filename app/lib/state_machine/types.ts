import type { EventName } from '../../context/bus';
import type { TakenPicture } from '../../context/events/arguments';
import type { Way } from './missing';

/** What the server sends for one form. */
export interface FormDefinition {
  definitions?: FieldDefinition[];
  /** Form-local option lists and other records that the form needs, by name. */
  local?: Record<string, unknown>;
  editable?: boolean;
  summary?: SummaryItem[];
  /** What the form is to be filled in with, where the server has that apart from the fields. */
  record?: unknown;
  [other: string]: unknown;
}

export interface SummaryItem {
  label?: string;
  value?: string;
  type?: string;
  tab?: string;
  tag?: string;
}

/** One field of a form definition. The rules rewrite `state`, `label`, `validators` and `dirty`. */
export interface FieldDefinition {
  id: string;
  type: string;
  label?: string;
  value?: unknown;
  /** Only a field that is "on" is shown, validated and submitted. */
  state?: string;
  validators?: Validation[] | null;
  tag?: string | null;
  transitions?: FieldTransition[] | null;
  modifications?: FieldModification[] | null;
  options?: string;
  submission_tag?: string;
  lead_escalation?: boolean;
  disabled_on_edit?: boolean;
  skip_group_validation?: boolean;
  dirty?: boolean;
  url?: string;
  select_all?: boolean;
  valid_values?: string[];
  disabled?: boolean;
  lookup?: string;
  key?: string;
  lookup_filter?: string;
  lookup_from?: string;
  parent?: string;
  filter_key?: string;
  lookup_addtional_filter?: string;
  lookup_addtional_filter_parent_key?: string;
  lookup_addtional_filter_default_keys?: unknown[];
  lookup_addtional_filter_dependant?: string;
  load_on_search?: boolean;
  saveLocal?: boolean;
  tip?: string;
  tip_mapper?: Record<string, string>;
  show_tip_on_value?: unknown[];
  tip_type?: string;
  async_load?: string;
  load_onchange?: boolean;
  query_fields?: string[];
  single?: boolean;
  primary?: boolean;
  upload_support?: string;
  headers?: string[];
  rows?: string | number;
  min_date?: string;
  max_date?: string;
  directEdit?: boolean;
  tab?: string;
  validation_msg?: string;
  [other: string]: unknown;
}

/** A validator word ("none", "email", ...) or a one-key record such as `{ min_length: 5 }`. */
export type Validation = string | Record<string, unknown>;

export interface Condition {
  key: string;
  value?: unknown[] | null;
  type?: string;
}

export interface FieldTransition {
  type: string;
  onValue?: unknown[] | null;
  target?: string[] | null;
  state?: string;
  conjunction?: Condition[] | null;
  or_conjunction?: Condition[] | null;
  targetValidation?: string;
}

export interface FieldModification {
  type: string;
  target?: string[] | null;
  onValue?: Record<string, unknown> | unknown[] | null;
  state?: string;
}

/** What a view sees of a plain field's model. */
export interface PlainFieldState {
  value: unknown;
  valid: boolean;
  messages: readonly string[];
  /** What stands in the field but isn't its value yet. The messages are about this. */
  typed?: string;
  /** Tells an entry of a line from the others there. */
  name?: string;
  /** Of an async select; absent until the first answer has come. */
  options?: readonly SelectOption[];
  loading?: boolean;
  /** Of an outstanding-order field. */
  custId?: string | null;
}

export interface SelectOption {
  value: string;
  label: string;
  [other: string]: unknown;
}

/** One shown field, in definition order. Its identity changes only when something of the field did. */
export interface FormElement<FieldState = PlainFieldState> {
  /** Tells the field apart from all others, also from those of other forms. */
  readonly key: number;
  readonly element: FieldState;
  readonly object: Readonly<FieldDefinition>;
  readonly index: number;
}

export interface GroupValidation {
  valid: boolean;
  message?: string;
}

/** What the engine hands to views and features for one form. */
export interface FormState<Subject = unknown> {
  /** What the form is about, as its owner has it; null once that is saved. */
  readonly subject: Subject | null;
  /** Tells the form, with the record that it is open for, from all others. Empty while it is open for none. */
  readonly about: string;
  /** Tells the form from that for the next record, of which views keep nothing. */
  readonly key?: number;
  readonly local: Readonly<Record<string, unknown>>;
  readonly validations: {
    readonly model: boolean;
    /** The ways to the entries that hold the form back, in the order of their fields. */
    readonly missing: readonly Way[];
    readonly groupValidations: Readonly<Record<string, GroupValidation>>;
  };
  readonly loading: boolean;
  /** There is no form to show, because it could not be loaded. */
  readonly failed?: boolean;
  /** Why that is so, and why the last submission failed, for pages that show it. Empty where no reason is known. */
  readonly error?: string;
  readonly submitError?: string;
  readonly formElements: readonly FormElement[];
  readonly formEditable?: boolean;
  readonly formSummary?: readonly SummaryItem[];
}

/** The options that a search has found. */
export interface FoundOptions {
  options: SelectOption[];
  /** There are no others. */
  complete: boolean;
}

/** The answer of an options request, in the form in which selects take it: the error first. */
export type OptionsCallback = (error: null, answer: FoundOptions) => void;

/** The event namespace of the feature that owns a form: the leaves that the engine's views trigger. */
export interface FormEvents {
  readonly autoSave?: EventName<[fieldId: string, value: unknown]>;
  readonly localSave?: EventName<[fieldId: string, value: unknown]>;
  readonly asyncParams?: EventName<[fieldId: string, query: Record<string, unknown>]>;
  readonly addCustomerImage?: EventName<[picture: TakenPicture]>;
  readonly removeCustomerImage?: EventName<[index: number]>;
  readonly updateOutstandingOrderNo?: EventName<[orderNumber: string | null, amount: string | null]>;
}

/** What every field widget receives. Nothing here is rebuilt on a drawing, so an unchanged field is skipped. */
export interface WidgetProps {
  element: FormElement;
  /** All shown fields; handed only to fields whose definition names other fields. */
  allElements?: readonly FormElement[];
  masterStore: Readonly<Record<string, unknown>>;
  /** The form's own lists. */
  local: Readonly<Record<string, unknown>>;
  eventRoot: FormEvents;
  /** Reports a new value; an emptied input is null. */
  dataChangeHandler: (fieldId: string, value: unknown) => void;
  /** Keeps a draft of the value; for fields whose definition has `saveLocal`. */
  localSave: (fieldId: string, value: unknown) => void;
}
