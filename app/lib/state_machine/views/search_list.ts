import { useCombobox } from 'downshift';
import { useEffect, useRef, useState } from 'preact/hooks';
import { useCloseOnBack } from '../../back_button';
import { isSame, isUnset } from './lib';

/** An entry of a list that is searched. One without a value, such as "No Results", clears the choice. */
export interface Entry {
  readonly label: string;
  readonly value: string | null;
  /** Tells entries apart that may have one value, such as colleagues of one name; else the value does. */
  readonly id?: string | number | null;
  /** Further lines below the label. */
  readonly lines?: readonly string[];
}

export const isSameEntry = (one: Entry, other: Entry): boolean =>
  isSame(one.id ?? one.value, other.id ?? other.value);

interface Options<Option extends Entry> {
  entries: readonly Option[];
  /** The list stays open for further choices. */
  multiple: boolean;
  loading?: boolean;
  onSearch?: (text: string) => void;
  onFreeText?: (text: string) => void;
  onPick: (entry: Option) => void;
}

const { InputBlur, InputClick, InputKeyDownEnter, ItemClick } = useCombobox.stateChangeTypes;

/** Opening, closing, searching and moving through the list of a select. */
export function useSearchList<Option extends Entry>(options: Options<Option>) {
  const { entries, multiple, loading, onSearch, onFreeText, onPick } = options;
  const input = useRef<HTMLInputElement>(null);
  const [text, setText] = useState('');
  const [pointedAt, pointAt] = useState<Entry>();
  const shown =
    onSearch || !text ? entries : entries.filter((entry) => isUnset(entry.value) || holds(entry, text));
  // Until the answer to a new text is there, the list shows that to an older one.
  const first = text && !loading && !onFreeText && shown.length > 0 ? 0 : -1;
  const place = pointedAt ? shown.findIndex((entry) => isSameEntry(entry, pointedAt)) : -1;
  const highlightedIndex = place < 0 ? first : place;

  /** With nothing to choose yet, the Enter key only ends a text that counts by itself. */
  const endsWithEnter = highlightedIndex >= 0 || Boolean(onFreeText);

  const typed = useLeftText(onFreeText);
  const search = (next: string) => {
    typed.text = next;
    setText(next);
    onSearch?.(next);
  };
  const dropText = () => {
    typed.text = '';
    setText('');
  };
  const pick = (entry: Option | undefined) => {
    if (!entry) return;
    dropText();
    onPick(entry);
  };
  /** A phone's keyboard goes with the list, but the focus stays for the next key. */
  const putKeyboardAway = () => {
    if (input.current) input.current.inputMode = 'none';
  };
  /** Goes on in the box after a button that is gone. */
  const focusBox = () => {
    putKeyboardAway();
    input.current?.focus();
  };
  /** A tap brings the keyboard back, if it gives the box the focus anew. */
  const awaitTap = () => {
    if (list.isOpen || !input.current) return;
    input.current.inputMode = '';
    input.current.blur();
  };

  const list = useCombobox<Entry>({
    items: [...shown],
    itemToString: (entry) => (entry ? textOf(entry) : ''),
    selectedItem: null,
    inputValue: text,
    highlightedIndex,
    onHighlightedIndexChange: ({ highlightedIndex: next }) => pointAt(shown[next]),
    onIsOpenChange({ isOpen }) {
      if (isOpen) return;
      typed.leave();
      setText('');
      pointAt(undefined);
      putKeyboardAway();
    },
    stateReducer(state, { type, changes }) {
      // A keyboard that is hidden takes the focus from the box, but the list stays.
      if (type === InputBlur) return state;
      if (type === InputClick) return { ...changes, isOpen: true };
      if (type === ItemClick) return { ...changes, isOpen: multiple };
      if (type === InputKeyDownEnter) return { ...changes, isOpen: multiple || !endsWithEnter };
      return changes;
    },
  });
  useCloseOnBack(list.isOpen, list.closeMenu);
  return { ...list, input, text, shown, search, dropText, pick, focusBox, awaitTap };
}

/** Holds what is typed until something is chosen. When the list is left before, or goes, the text counts. */
function useLeftText(onFreeText: ((text: string) => void) | undefined) {
  const latest = useRef(onFreeText);
  latest.current = onFreeText;
  const typed = useRef({
    text: '',
    leave() {
      const left = typed.text.trim();
      typed.text = '';
      if (left) latest.current?.(left);
    },
  }).current;
  useEffect(() => typed.leave, []);
  return typed;
}

/** Some servers send a name that is a number as one. */
const textOf = ({ label }: Entry): string => String(label ?? '');

const holds = (entry: Entry, text: string): boolean =>
  [textOf(entry), ...(entry.lines ?? [])].some((line) =>
    line.toLowerCase().includes(text.trim().toLowerCase()),
  );
