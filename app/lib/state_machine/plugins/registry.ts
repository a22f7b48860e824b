import { FormField } from '../../forms/form_field';
import { OutstandingOrderNo } from '../../forms/outstanding_order_number';
import { SelectField } from '../../forms/select_field';
import type { Validator } from '../../forms/validators';
import type { FormOwner } from '../form_options';
import type { FieldDefinition } from '../types';
import { compositeType, isComposite } from './composite_types';

/** The state of a composite field: one record, or one for each item of its list. */
type CompositeState = { readonly valid: boolean } | readonly { readonly valid: boolean }[];

/** The model of a field that holds more than one value, such as an address. */
export interface CompositeModel {
  /** The same object for as long as nothing of the field changed. */
  getState(): CompositeState;
  /** Whether the list as a whole is right, besides each of its items. */
  isValid?(): boolean;
  /** What is submitted for the field. Without it, that is the `value` of the field's state, if it has one. */
  getData?(): unknown;
  /** Takes a value that the form sets. `done` tells the form of work that ended later. */
  setValue?(value: unknown, done: () => void): void;
  /** Takes what stands in the field but isn't its value yet, such as a date that lacks its time. */
  type?(text?: string): void;
  /** What the user has put in, as plain data that outlasts a restart of the app. */
  getDraft?(): unknown;
  /** Puts it back into the field once the form has been loaded again. */
  putDraft?(draft: unknown): void;
  /** Does what has to follow once the server has accepted the form, such as uploading pictures. */
  formAccepted?(answer: FormAccepted): void;
}

export interface FormAccepted {
  /** The customer whom the form was about, or who was created by it. */
  readonly custId: string | null;
  readonly attachmentId: string | null;
  readonly attachmentPurpose: string | null;
}

export interface CompositeClass {
  new (
    owner: FormOwner | undefined,
    local: Readonly<Record<string, unknown>>,
    /** The customer whom the form was opened for, if it was opened for one. */
    custId: string | null,
  ): CompositeModel;
}

export type FieldModel = FormField | CompositeModel;

/** What a form gives to its fields' models. */
export interface FormOfField {
  readonly owner?: FormOwner;
  readonly local: Readonly<Record<string, unknown>>;
  readonly custId: string | null;
  /** Tells the form that a field changed of itself, as when options have arrived. */
  readonly changed: () => void;
}

/** Builds a field's model; null for a composite type that hasn't been loaded, whose field is left out. */
export function fromRegistry(
  definition: Readonly<FieldDefinition>,
  validators: readonly Validator[],
  form: FormOfField,
): FieldModel | null {
  const { type, value = null } = definition;
  if (type === 'async_combo') return new SelectField(value, validators, definition, form.changed);
  if (type === 'outstanding_order_no') {
    return new OutstandingOrderNo(null, validators, definition, form.custId);
  }
  const composite = compositeType(type);
  if (composite) return new composite.Model(form.owner, form.local, form.custId);
  return isComposite(type) ? null : new FormField(null, validators, definition);
}
