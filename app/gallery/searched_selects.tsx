/*
 * Draws two searchable selects, one that looks its options up and one that is given its entries.
 * The lookup is answered from a fixed list after a delay, through the callback a real source would
 * use. In both, the specimen holds the choice and hands it back to the select.
 */
import { useState } from 'preact/hooks';
import type { OptionsCallback } from '../lib/state_machine/types';
import { LookupSelect } from '../lib/state_machine/views/lookup_select';
import { type Entry, SearchSelect } from '../lib/state_machine/views/search_select';
import { Screen } from './screen';

const streets = ['Old Mill Road', 'Old Fort Street', 'Market Road', 'Station Road'];

/**
 * Matches anywhere in the name, regardless of case: "old" finds two streets, "road" three, and an
 * empty text all four. The answer comes after 400 ms and says that the list isn't complete.
 */
function lookUp(text: string, answer: OptionsCallback): void {
  const found = streets.filter((street) => street.toLowerCase().includes(text.toLowerCase()));
  const options = found.map((street) => ({ label: street, value: street }));
  setTimeout(() => answer(null, { options, complete: false }), 400);
}

/** A street that the server doesn't know counts as well. */
export function LookupWithFreeText() {
  const [street, setStreet] = useState<string | null>('Old Mill Road');
  return (
    <Screen>
      <LookupSelect label="Street" value={street} lookUp={lookUp} onChoose={setStreet} freeText />
    </Screen>
  );
}

/**
 * Two labels are the same on purpose, so a choice has to be told apart by value: "4" or "7".
 */
const templates: readonly Entry[] = [
  { value: '4', label: 'GST return filing', lines: ['Group - Returns', 'Category - GST and accounts'] },
  { value: '7', label: 'GST return filing', lines: ['Group - First steps', 'Category - Billing counter'] },
  { value: '9', label: 'Bank reconciliation', lines: ['Group - Returns', 'Category - GST and accounts'] },
];

/** Entries of one name are told apart by what stands below it. */
export function EntriesOfSeveralLines() {
  // The slice keeps the first entry in an array, since several can be chosen.
  const [chosen, choose] = useState<readonly Entry[]>(templates.slice(0, 1));
  return (
    <Screen>
      <SearchSelect label="Task" entries={templates} chosen={chosen} multiple onChoose={choose} />
    </Screen>
  );
}
