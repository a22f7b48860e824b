/** Ids go back to the server as they came: 7 and "7" are two of them. */
export type Id = string | number;

/** Ids come as numbers or as texts; both name the same record. */
export const isSameId = (one: unknown, other: unknown): boolean =>
  one === other || (isId(one) && isId(other) && String(one) === String(other));

const isId = (value: unknown): boolean => typeof value === 'string' || typeof value === 'number';

/** What was chosen: selects of several values hold whole options, check boxes hold ids. */
export const chosenId = (choice: unknown): unknown =>
  typeof choice === 'object' && choice !== null && 'value' in choice ? choice.value : choice;

export const includesId = (ids: readonly unknown[] | null | undefined, value: unknown): boolean =>
  ids?.some((id) => isSameId(id, value)) ?? false;

/** The choices of a field that takes several. The server joins them to one text, "1,3", and gets them so. */
export const choicesIn = (value: unknown): unknown =>
  typeof value === 'string' && value.includes(',') ? value.split(',') : value;
