import type { FormElement } from './types';

const ALL_OR_NONE = 'group::all_or_none';

/** Whether something in these fields, which are all that a tab shows, has to be corrected or filled in. */
export const isIncomplete = (fields: readonly FormElement[]): boolean =>
  fields.some((field) => !isValid(field)) || groupsIn(fields).some(isHalfFilled);

/** The state of a composite field can be a list, with an entry for each person or line. */
function isValid({ element }: FormElement): boolean {
  const entries: readonly { readonly valid: boolean }[] = [element].flat();
  return entries.every(({ valid }) => valid);
}

/** The fields that are filled in together or not at all. */
function groupsIn(fields: readonly FormElement[]): FormElement[][] {
  const grouped = fields.filter(({ object }) => object.validators?.includes(ALL_OR_NONE));
  const tags = new Set(grouped.map(({ object }) => object.tag));
  return [...tags].map((tag) =>
    fields.filter(({ object }) => object.tag === tag && !object.skip_group_validation),
  );
}

function isHalfFilled(group: readonly FormElement[]): boolean {
  const blank = group.filter(({ element }) => (element.typed ?? element.value ?? '') === '');
  return blank.length > 0 && blank.length < group.length;
}
