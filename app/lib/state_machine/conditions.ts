import { chosenId, includesId, isSameId } from '../forms/choices';
import type { CompiledForm } from './compiled_form';
import type { Condition, FieldTransition } from './types';

type Conditions = readonly Condition[] | null | undefined;

/** What the record that the form acts on says of fields, by field id. */
export type GivenValues = Readonly<Record<string, unknown>> | null | undefined;

/**
 * Whether a value fires a show rule: it is one of the entries, or none of them when they begin with "!".
 * "*" stands for any value at all.
 */
export function matches(value: unknown, onValue: FieldTransition['onValue']): boolean {
  const entries = (onValue ?? []).map(String);
  if (entries.includes('*') && value !== null && value !== undefined) return true;
  if (Array.isArray(value)) return value.some((choice) => includesId(entries, chosenId(choice)));
  if (entries[0]?.startsWith('!')) return !entries.some((entry) => isSameId(entry.slice(1), value));
  return includesId(entries, value);
}

/** Whether every condition holds. */
export function allHold(form: CompiledForm, conditions: Conditions, given?: GivenValues): boolean {
  return (conditions ?? []).every(({ key, value, type }) => {
    if (type === 'form_elements') return Boolean(given) && includesId(value, given?.[key]);
    const field = form.find(key, 'Cannot find element with id:');
    return Boolean(field) && includesId(value, field?.value);
  });
}

export function anyHolds(form: CompiledForm, conditions: Conditions): boolean {
  return (conditions ?? []).some(({ key, value }) => {
    const field = form.find(key);
    return Boolean(field) && includesId(value, field?.value);
  });
}
