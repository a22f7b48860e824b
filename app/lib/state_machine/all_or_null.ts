import type { FieldInstance } from './field_instance';

/** The first gap in a group of fields that is filled in completely or not at all. */
export function firstGap(fields: readonly FieldInstance[]): FieldInstance | undefined {
  const counting = fields.filter(({ object }) => !object.skip_group_validation);
  const blank = counting.filter(({ entered }) => (entered ?? '') === '');
  return blank.length < counting.length ? blank[0] : undefined;
}
