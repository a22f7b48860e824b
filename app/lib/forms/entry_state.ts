import type { PlainFieldState } from '../state_machine/types';
import { FormField } from './form_field';
import type { Validator } from './validators';

/** One entry of a field that has several, with what is wrong with it. */
export type EntryState<Value> = PlainFieldState & { readonly value: Value };

export const entryState = <Value>(value: Value, checks?: readonly Validator[]): EntryState<Value> => ({
  ...new FormField(value, checks).getState(),
  value,
});

/** The entries of one line, each of which knows its name there. */
export const named = <Entries extends Readonly<Record<string, PlainFieldState>>>(entries: Entries): Entries =>
  Object.fromEntries(Object.entries(entries).map(([name, entry]) => [name, { ...entry, name }])) as Entries;
