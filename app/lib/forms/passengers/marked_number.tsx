import type { PlainFieldState } from '../../state_machine/types';
import { fieldText } from '../../state_machine/views/typed_input';
import { NumberEntry } from '../number_entry';
import './marked_number.css';

interface Props {
  label: string;
  entry: PlainFieldState;
  fixed?: boolean;
  /** A number beyond it isn't taken. */
  most?: number;
  onText: (text: string) => void;
}

/** A number that shows at first by a star alone that it is missing, since two of them share a line. */
export function MarkedNumber({ label, entry, fixed, most = Number.POSITIVE_INFINITY, onText }: Props) {
  const isTaken = (text: string) => !(Number(text) > most);
  return (
    <div
      class="marked-number"
      onInput={({ target }) => {
        if (target instanceof HTMLInputElement && !isTaken(target.value))
          target.value = fieldText(entry.value);
      }}
    >
      {!entry.valid && <span class="bad">* </span>}
      <NumberEntry
        label={label}
        entry={entry}
        fixed={fixed}
        onText={(text) => isTaken(text) && onText(text)}
      />
    </div>
  );
}
