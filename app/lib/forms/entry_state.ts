import type { PlainFieldState } from '../state_machine/types';
import { FormField } from './form_field';
import type { Validator } from './validators';

/** One entry of a field that has several, with what is wrong with it. */
export type EntryState<Value> = PlainFieldState & { readonly value: Value };

export const entryState = <Value>(value: Value, checks?: readonly Validator[]): EntryState<Value> => ({
  ...new FormField(value, checks).getState(),
  value,
});
