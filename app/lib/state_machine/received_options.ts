import { recordsIn } from '../values';
import type { SelectOption } from './types';

/**
 * The options that a server found: a list of them, or of records with `id` and `name` under `values`. What has no text
 * to show is left out.
 */
export function receivedOptions(answer: unknown): SelectOption[] {
  if (Array.isArray(answer)) return recordsIn<SelectOption>(answer).flatMap(withText);
  const { values } = (answer ?? {}) as { readonly values?: unknown };
  const records = recordsIn<{ readonly id: string; readonly name: string }>(values);
  return records.flatMap(({ id, name }) => withText({ label: name, value: id }));
}

function withText(option: SelectOption): SelectOption[] {
  const label: unknown = option.label;
  return typeof label === 'string' || typeof label === 'number' ? [{ ...option, label: String(label) }] : [];
}
