import { useId } from 'preact/hooks';
import { type Entry, SearchSelect } from '../../lib/state_machine/views/search_select';
import { AddValidation } from '../../lib/views/add_validation';
import { classes } from '../../lib/views/classes';
import { useTypingPause } from '../../lib/views/typing_pause';
import './picker.css';

/** Milliseconds without a further letter after which the server is asked. */
const TYPING_PAUSE = 200;

interface Props<Item> {
  /** Names the choice for whoever is led to it. */
  name: string;
  label: string;
  /** What the server has found. */
  found: readonly Item[];
  chosen: readonly Item[];
  /** How a record shows. Its id tells it apart, since colleagues and tasks can have one name. */
  entryOf: (item: Item) => Omit<Entry, 'value'>;
  multiple?: boolean;
  loading: boolean;
  disabled?: boolean;
  /** The form can't go out without a choice. */
  missing?: boolean;
  onSearch: (text: string) => void;
  /** Gets all that is chosen then. */
  onChoose: (chosen: Item[]) => void;
  onFocus?: () => void;
}

/** Chooses records that the server finds by a part of their names. */
export function Picker<Item>({
  name,
  found,
  chosen,
  entryOf,
  loading,
  missing = false,
  onSearch,
  onChoose,
  ...select
}: Props<Item>) {
  const { isTyping, type, stop } = useTypingPause(TYPING_PAUSE, onSearch);
  const note = useId();
  const asEntry = (item: Item) => ({ ...entryOf(item), value: entryOf(item).label, item });
  return (
    <div
      class={classes('field', missing && 'invalid', select.disabled && 'fixed locked-picker')}
      data-entry={name}
    >
      <AddValidation errorMessages={missing ? 'This field is required' : null} id={note}>
        <SearchSelect
          {...select}
          aria-invalid={missing || undefined}
          aria-describedby={missing ? note : undefined}
          entries={found.map(asEntry)}
          chosen={chosen.map(asEntry)}
          loading={isTyping || loading}
          onSearch={type}
          onChoose={(entries) => {
            stop();
            onChoose(entries.map(({ item }) => item));
          }}
        />
      </AddValidation>
    </div>
  );
}
