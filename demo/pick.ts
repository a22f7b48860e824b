/** Takes the entry for this number, starting over at the list's end. */
export const pick = <T>(list: readonly T[], number: number): T => list[number % list.length] as T;
