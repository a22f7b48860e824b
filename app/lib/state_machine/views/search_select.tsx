import { useCombobox } from 'downshift';
import { ArrowLeft, Check, ChevronDown, X } from 'lucide-preact';
import { useRef, useState } from 'preact/hooks';
import { useCloseOnBack } from '../../back_button';
import { BarIcon } from '../../views/bar_icon';
import { classes } from '../../views/classes';
import { Spinner } from '../../views/loader';
import { isSame, isUnset } from './lib';
import './search_select.css';

/** An entry of the list. One without a value, such as "No Results", clears the choice. */
export interface Entry {
  readonly label: string;
  readonly value: string | null;
}

interface Props {
  label?: string;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
  entries: readonly Entry[];
  /** What is chosen: one entry at most, unless the choice is multiple. */
  chosen: readonly Entry[];
  multiple?: boolean;
  loading?: boolean;
  disabled?: boolean;
  /** Hears of a new choice: all that is chosen then. */
  onChoose: (chosen: readonly Entry[]) => void;
  /** Hears of what is typed, where the server searches. Without it the entries are searched here. */
  onSearch?: (text: string) => void;
  onFocus?: () => void;
}

/**
 * A select with search. While it is open it covers the screen, since a list that pops up fights the phone's keyboard
 * for room. The box that was tapped is the one that is typed in.
 */
export function SearchSelect({ entries, onSearch, ...props }: Props) {
  const { label, chosen, multiple = false, loading, disabled, onChoose, onFocus, ...aria } = props;
  const [text, setText] = useState('');
  const shown =
    onSearch || !text ? entries : entries.filter((entry) => isUnset(entry.value) || holds(entry, text));
  const list = useSearchList(shown, multiple, [text, setText]);
  const { input, isOpen, closeMenu, highlightedIndex } = list;
  const { getLabelProps, getInputProps, getMenuProps, getItemProps } = list;
  const shownChoice = multiple ? '' : (chosen[0]?.label ?? '');
  const hasChoice = chosen.length > 0;

  function search(typed: string): void {
    setText(typed);
    onSearch?.(typed);
  }

  function choose(entry: Entry | undefined): void {
    if (!entry) return;
    const others = multiple ? chosen.filter(({ value }) => !isSame(value, entry.value)) : [];
    const isTakenBack = isUnset(entry.value) || (multiple && others.length < chosen.length);
    setText('');
    onChoose(isTakenBack ? others : [...others, entry]);
  }

  return (
    <div class={classes('search-select', isOpen && 'open')}>
      {isOpen && <BarIcon label="Close" icon={ArrowLeft} onClick={closeMenu} />}
      {/* Otherwise the first chip would count as the box's control. */}
      <label {...getLabelProps()} class="box">
        {hasChoice && <span class="field-label">{label}</span>}
        <span class={multiple && hasChoice ? 'chips' : 'unwrapped'}>
          {multiple && chosen.map((entry) => <Chip key={entry.value} entry={entry} remove={choose} />)}
          <input
            {...getInputProps({
              ...aria,
              'aria-label': label,
              ref: input,
              disabled,
              onChange: ({ currentTarget }) => search(currentTarget.value),
              onKeyDown: ({ key }) =>
                key === 'Enter' && isOpen && !loading && choose(shown[highlightedIndex]),
              onFocus: ({ currentTarget }) => {
                // The first letter replaces the chosen text.
                currentTarget.select();
                onFocus?.();
              },
            })}
            class="input"
            placeholder={hasChoice ? shownChoice : label}
            value={isOpen ? text : shownChoice}
          />
        </span>
        <BoxEnd loading={loading} clear={shownChoice && !disabled ? () => onChoose([]) : undefined} />
      </label>
      <ul {...getMenuProps({ 'aria-label': 'Options' })} class={classes('options', !isOpen && 'hidden')}>
        {isOpen &&
          shown.map((entry, index) => {
            const isChosen = chosen.some(({ value }) => isSame(value, entry.value));
            const option = { item: entry, index, 'aria-selected': isChosen, onClick: () => choose(entry) };
            return (
              <li
                key={entry.value}
                {...getItemProps(option)}
                class={classes('option', index === highlightedIndex && 'active')}
              >
                {entry.label}
                {isChosen && <Check />}
              </li>
            );
          })}
        {isOpen && shown.length === 0 && <li class="blank">No results found.</li>}
      </ul>
    </div>
  );
}

const { InputBlur, InputClick, InputKeyDownEnter, ItemClick } = useCombobox.stateChangeTypes;

/** Opening, closing and moving through the list. */
function useSearchList(
  shown: readonly Entry[],
  multiple: boolean,
  [text, setText]: [string, (text: string) => void],
) {
  const input = useRef<HTMLInputElement>(null);
  const list = useCombobox<Entry>({
    items: [...shown],
    itemToString: (entry) => (entry ? textOf(entry) : ''),
    selectedItem: null,
    inputValue: text,
    defaultHighlightedIndex: text ? 0 : -1,
    onIsOpenChange({ isOpen }) {
      if (isOpen) return;
      setText('');
      input.current?.blur();
    },
    stateReducer(state, { type, changes }) {
      // A keyboard that is hidden takes the focus from the box, but the list stays.
      if (type === InputBlur) return state;
      if (type === InputClick) return { ...changes, isOpen: true };
      if (type === ItemClick || type === InputKeyDownEnter) return { ...changes, isOpen: multiple };
      return changes;
    },
  });
  useCloseOnBack(list.isOpen, list.closeMenu);
  return { input, ...list };
}

/** Some servers send a name that is a number as one. */
const textOf = ({ label }: Entry): string => String(label ?? '');

const holds = (entry: Entry, text: string): boolean =>
  textOf(entry).toLowerCase().includes(text.trim().toLowerCase());

const Chip = ({ entry, remove }: { entry: Entry; remove: (entry: Entry) => void }) => (
  <button type="button" class="chip" aria-label={`Remove ${entry.label}`} onClick={() => remove(entry)}>
    {entry.label}
    <X />
  </button>
);

/** What stands at the right end of the box. */
function BoxEnd({ loading, clear }: { loading?: boolean; clear?: () => void }) {
  if (clear && !loading) {
    return (
      <button type="button" class="box-icon" aria-label="Clear" onClick={clear}>
        <X />
      </button>
    );
  }
  return <span class="box-icon">{loading ? <Spinner small /> : <ChevronDown />}</span>;
}
