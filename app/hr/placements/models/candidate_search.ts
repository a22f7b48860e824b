import type { Candidate } from '../../../context/events/placements';

const SHORTEST = 3;

/** Whether a text is long enough to be searched. */
export const isSearched = (text: string): boolean => text.length >= SHORTEST;

/** The candidates in whose row the text stands. */
export function found(candidates: readonly Candidate[], text: string): readonly Candidate[] {
  if (!isSearched(text)) return candidates;
  const sought = text.trim().toLowerCase();
  return candidates.filter(({ candidate_name, role, stream, mobile, mail }) =>
    [candidate_name, role, stream, mobile, mail].some((part) =>
      String(part ?? '')
        .toLowerCase()
        .includes(sought),
    ),
  );
}
