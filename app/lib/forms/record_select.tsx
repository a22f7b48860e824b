import type { PlainFieldState } from '../state_machine/types';
import { SearchSelect } from '../state_machine/views/search_select';
import { isEmpty } from '../values';
import type { Id } from './choices';
import { EntryField } from './entry_field';

/** An entry of one of the form's own lists. */
export interface NamedRecord {
  readonly id?: Id;
  readonly name?: string;
}

interface Props {
  label: string;
  records: readonly NamedRecord[];
  /** Holds the id of what is chosen. */
  choice: PlainFieldState;
  /** The name of what is chosen. */
  chosenName: string | undefined;
  /** Hears of the chosen id as the server sent it; null when the choice was cleared. */
  onChoose: (id: Id | null) => void;
}

/** An entry of a line that is chosen from one of the form's own lists. */
export function RecordSelect({ label, records, choice, chosenName, onChoose }: Props) {
  const entryOf = ({ id, name }: NamedRecord) => ({ id, label: name ?? '', value: String(id) });
  const chosen = isEmpty(choice.value) ? [] : [entryOf({ id: choice.value as Id, name: chosenName })];
  return (
    <EntryField entry={choice}>
      {(notes) => (
        <SearchSelect
          {...notes}
          label={label}
          entries={records.map(entryOf)}
          chosen={chosen}
          onChoose={([entry]) => onChoose(entry?.id ?? null)}
        />
      )}
    </EntryField>
  );
}
