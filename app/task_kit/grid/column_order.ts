import type { FieldMap, GridField } from './grid_field';
import { SORT_CONSTANTS } from './sort_constants';

const byKey = (fields: readonly GridField[]): FieldMap =>
  new Map(fields.map((field) => [field.data_key, field]));

/** Copies of the fields, for the user to change. */
export const fieldCopies = (fields: readonly GridField[]): FieldMap =>
  byKey(
    fields.map((field) => ({
      ...field,
      included: field.included ?? true,
      sortDirection: field.sortDirection ?? SORT_CONSTANTS.NONE,
    })),
  );

/** The same fields after one of them was dragged to another place. Their indexes tell the new order. */
export function movedField(fields: FieldMap, from: number, to: number): FieldMap {
  const ordered = [...fields.values()];
  ordered.splice(to, 0, ...ordered.splice(from, 1));
  return byKey(ordered.map((field, index) => ({ ...field, index })));
}
