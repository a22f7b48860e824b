import type { FormElement, SelectOption } from '../types';

/** An entry of a master list. Ids count as text, though some servers send them as numbers. */
export interface OptionRecord {
  readonly id: string;
  readonly name?: string;
  readonly tag?: string | null;
  readonly status?: string;
  readonly [property: string]: unknown;
}

/** The records as entries of a select, which show the property `name`. */
export function optionsFor(records?: readonly OptionRecord[] | null, name = 'name'): SelectOption[] {
  return (records ?? []).map((record) => ({ label: record[name] as string, value: record.id }));
}

/** The list at a dotted path such as "leads.sources"; an empty one when a step is missing. */
export function listAt<Entry = OptionRecord>(root: unknown, path: string | undefined): readonly Entry[] {
  const found = String(path ?? '')
    .split('.')
    .reduce<unknown>((step, key) => (step as Record<string, unknown> | null | undefined)?.[key], root);
  return Array.isArray(found) ? found : [];
}

/** No choice, as opposed to a chosen "0" or false. */
export const isUnset = (value: unknown): value is null | undefined | '' =>
  value === null || value === undefined || value === '';

/** Values compare as text, since ids come as numbers or texts and choices travel as texts. */
export const isSame = (one: unknown, other: unknown): boolean => String(one ?? '') === String(other ?? '');

/** The shown field of that id in the same section; a field outside any section finds only itself. */
export function fieldInSection(id: string, field: FormElement, all: readonly FormElement[] = []) {
  const { tag } = field.object;
  return all.find(
    (other) => other.object.id === id && (other.index === field.index || (tag && other.object.tag === tag)),
  );
}
