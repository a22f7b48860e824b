import { includesId } from '../forms/choices';
import type { CompiledForm } from './compiled_form';
import type { FieldInstance } from './field_instance';
import type { FieldTransition, Validation } from './types';

/** Adds the checks that a field's value asks of other fields, and takes back those that it no longer asks. */
export function validationTransition(form: CompiledForm, source: FieldInstance): void {
  for (const transition of source.object.transitions ?? []) {
    const { type, target, targetValidation: word } = transition;
    if (type !== 'validation' || !word) continue;
    const change = holds(form, source, transition) ? addValidation : removeValidation;
    for (const field of form.targets(target)) {
      const before = field.object.validators ?? [];
      const after = change(before, word);
      field.define({ validators: after.join() === before.join() ? before : after });
    }
  }
}

function holds(form: CompiledForm, source: FieldInstance, transition: FieldTransition): boolean {
  const { onValue, conjunction } = transition;
  return (
    source.isShown &&
    includesId(onValue, source.value) &&
    (conjunction ?? []).every(({ key, value }) => {
      const field = form.find(key);
      return field?.isShown === true && includesId(value, field.value);
    })
  );
}

function addValidation(validators: readonly Validation[], word: string): Validation[] {
  const kept = word === 'required' ? validators.filter((entry) => entry !== 'none') : validators;
  return [...new Set([...kept, word])];
}

/** A field that is no longer required says so with "none", since a field without any word is required. */
function removeValidation(validators: readonly Validation[], word: string): Validation[] {
  const isPresence = word === 'required' || word === 'any_one_required';
  const kept = validators.filter((entry) => entry !== word);
  return [...new Set(isPresence ? [...kept, 'none'] : kept)];
}
