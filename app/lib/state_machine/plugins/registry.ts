import { FormField } from '../../forms/form_field';
import { OutstandingOrderNo } from '../../forms/outstanding_order_number';
import { SelectField } from '../../forms/select_field';
import type { Validator } from '../../forms/validators';
import type { FormOwner } from '../form_options';
import type { FieldDefinition } from '../types';
import type { CompositeModel } from './composite_type';
import { compositeType, isComposite } from './composite_types';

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
