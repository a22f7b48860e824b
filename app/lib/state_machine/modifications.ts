/*
 * Carries out what a field's definition asks of other fields when its value changes. Captions,
 * required checks and states go first, and value setters last, so that a setter can fill a field
 * that the state step has just emptied. The value the setters went by is handed back for the
 * field's transitions.
 */
import { chosenId, includesId } from '../forms/choices';
import { Required } from '../forms/validators';
import type { CompiledForm } from './compiled_form';
import type { FieldInstance } from './field_instance';
import type { FieldModification } from './types';

const MISSING = 'Unable to find target:';
const MISSING_VALUE_TARGET = 'Unable to find target for setting the value:';

/**
 * Changes captions, required checks, states and values of other fields as a field's new value asks. It gives
 * the value that the field's transitions go by.
 */
export function applyModifications(form: CompiledForm, source: FieldInstance, value: unknown): unknown {
  const modifications = source.object.modifications ?? [];
  // Only the first modification of a kind counts here, whereas all value setters are run.
  const first = (kind: string) => modifications.find(({ type }) => type === kind);

  const caption = first('label_mapper');
  for (const field of form.targets(caption?.target, MISSING)) {
    const label = entryFor(caption, value);
    // A value without a caption of its own hands over `undefined`, so the caption for an earlier
    // value isn't kept.
    field.define({ label: typeof label === 'string' ? label : undefined });
  }

  const mandatory = first('mandatory');
  for (const field of form.targets(mandatory?.target, MISSING)) {
    require(field, isListed(mandatory, value));
  }

  const state = first('state');
  for (const field of form.targets(state?.target, MISSING_VALUE_TARGET)) {
    const isAsked = isListed(state, value);
    field.define({ state: isAsked ? state?.state : 'on' });
    if (isAsked) field.setValue(null);
  }

  return applyValueSetters(form, modifications, value);
}

/** Of several choices, the first one sets the values. */
function applyValueSetters(form: CompiledForm, modifications: readonly FieldModification[], value: unknown) {
  let decisive = value;
  for (const modification of modifications) {
    if (modification.type !== 'value_setter') continue;
    // For `[a, b]` the id of `a` decides, for later setters and the transitions as well. Without a
    // setter the whole list is returned.
    if (Array.isArray(decisive) && decisive.length > 0) decisive = chosenId(decisive[0]);
    for (const field of form.targets(modification.target, MISSING_VALUE_TARGET)) {
      field.setValue(entryFor(modification, decisive));
    }
  }
  return decisive;
}

const isListed = (modification: FieldModification | undefined, value: unknown): boolean =>
  Array.isArray(modification?.onValue) && includesId(modification.onValue, value);

function entryFor(modification: FieldModification | undefined, value: unknown): unknown {
  const entries = modification?.onValue;
  // Keys of an object are strings, so a value of `5` finds the entry `'5'`.
  const key = String(value);
  return entries && Object.hasOwn(entries, key) ? (entries as Record<string, unknown>)[key] : undefined;
}

function require(field: FieldInstance, isRequired: boolean): void {
  const check = field.validators.find(({ kind }) => kind === 'Required' || kind === 'AnyOneRequired');
  if (isRequired && !check) field.validators = [...field.validators, Required()];
  // This also removes a check that the field's own definition brought along.
  if (!isRequired && check) field.validators = field.validators.filter((other) => other !== check);
}
