/** The directions in which a column can be sorted, in the words that `aria-sort` knows. */
export const SORT_CONSTANTS = { NONE: 'none', ASCENDING: 'ascending', DESCENDING: 'descending' } as const;

export type SortDirection = (typeof SORT_CONSTANTS)[keyof typeof SORT_CONSTANTS];
