import type { FieldInstance } from './field_instance';
import type { GroupValidation } from './types';

const COMPLETE: GroupValidation = Object.freeze({ valid: true });
const INCOMPLETE: GroupValidation = Object.freeze({
  valid: false,
  message: 'Please select all values or none.',
});

/** A group of fields that is filled in completely or not at all. */
export function allOrNull(fields: readonly FieldInstance[]): GroupValidation {
  const counting = fields.filter(({ object }) => !object.skip_group_validation);
  const blank = counting.filter(({ entered }) => (entered ?? '') === '');
  return blank.length === 0 || blank.length === counting.length ? COMPLETE : INCOMPLETE;
}
