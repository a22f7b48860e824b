/**
 * Counts from the end, so a list of one has none.
 */
export const secondLast = <T>(list: readonly T[]): T | undefined => list.at(-2);
