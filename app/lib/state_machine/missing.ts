import type { FormState } from './types';

/**
 * The way to an entry that is missing or wrong, by the names that views give to what is on it: the field, and within
 * one that has an inside the line and its box.
 */
export type Way = readonly (string | number)[];

/** What can lack something: with an inside, it names the first entry there that is missing or wrong. */
export type Part = { readonly missing: Way | undefined } | { readonly valid: boolean };

/** The way to the first of several parts that lacks something. */
export function firstMissing(parts: Iterable<readonly [name: string | number, Part]>): Way | undefined {
  for (const [name, part] of parts) {
    const way = wayWithin(part);
    if (way) return [name, ...way];
  }
  return undefined;
}

/** From a part to what it lacks first; no step further, if that is the part itself. */
export function wayWithin(part: Part): Way | undefined {
  if ('missing' in part) return part.missing;
  return part.valid ? undefined : [];
}

/** The name of the button that adds a line. A field that has none leads there. */
export const ADD = 'add';

/** The fields that stand on one tab of a form, and the way to the first entry there that holds the form back. */
export function fieldsOn(tab: string, { formElements, validations }: FieldsOfForm) {
  const fields = formElements.filter(({ object }) => object.tab === tab);
  const missing = validations.missing.find(([field]) => fields.some(({ key }) => key === field));
  return { fields, missing };
}

type FieldsOfForm = Pick<FormState, 'formElements' | 'validations'>;
