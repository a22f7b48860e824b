import { useRef } from 'preact/hooks';
import { isSame, isUnset } from './lib';
import type { Entry } from './search_list';

/** The entries that a field's value stands for. Records carry their label; bare ids take theirs from the list. */
export function chosenEntries(value: unknown, entries: readonly Entry[]): Entry[] {
  if (isUnset(value)) return [];
  const chosen: unknown[] = Array.isArray(value) ? value : [value];
  return chosen.flatMap((choice) =>
    isEntry(choice) ? choice : (entries.find((entry) => isSame(entry.value, choice)) ?? []),
  );
}

const isEntry = (choice: unknown): choice is Entry =>
  typeof choice === 'object' && choice !== null && 'label' in choice && 'value' in choice;

/** The same for a list that changes. A choice keeps its name when later entries lack it; before, it shows its id. */
export function useChosenEntries(value: unknown, entries: readonly Entry[]): readonly Entry[] {
  const before = useRef<readonly Entry[]>([]);
  const unnamed = [value].flat().map((id) => ({ label: String(id), value: String(id) }));
  before.current = chosenEntries(value, [...entries, ...before.current, ...unnamed]);
  return before.current;
}
