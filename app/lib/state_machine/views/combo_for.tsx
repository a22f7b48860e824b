import { useLayoutEffect, useRef } from 'preact/hooks';
import { ChevronMark } from '../../views/form_icons';
import { dropDownList } from './drop_down_list';
import { isUnset, type OptionRecord } from './lib';

interface Props {
  options?: readonly OptionRecord[];
  selectedVal?: unknown;
  /** Hears of each change: the chosen record's value, an empty text when the choice was taken back. */
  changeHandler: (value: string) => void;
  /** The entry that stands for no choice. */
  placeholder?: string;
  /** The properties of a record that hold its value and its text. */
  id?: string;
  name?: string;
  disabled?: boolean;
  /** Names the select and captions its box; without it the placeholder does. */
  'aria-label'?: string;
  'data-entry'?: string;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

const NO_RECORDS: readonly OptionRecord[] = [];

/** A drop-down of records. When some have a tag it offers those alone, grouped by it. */
export function ComboFor(props: Props) {
  const {
    options = NO_RECORDS,
    selectedVal,
    changeHandler,
    placeholder = 'Select a value',
    id = 'id',
    name = 'name',
    'aria-label': label = placeholder,
    ...control
  } = props;
  const { entries, choices } = dropDownList(options, id, name);
  const value = isUnset(selectedVal) || !choices.has(String(selectedVal)) ? '' : String(selectedVal);
  const box = useFilledSelect(entries, value);
  return (
    <label class="box">
      <span class="field-label">{(value || label !== placeholder) && label}</span>
      <select
        {...control}
        ref={box}
        class="input"
        aria-label={label}
        onChange={({ currentTarget }) => changeHandler(choices.get(currentTarget.value) ?? '')}
      >
        <option value="">{placeholder}</option>
      </select>
      <span class="box-icon">
        <ChevronMark />
      </span>
    </label>
  );
}

/** Keeps a drop-down at its value, with copies of the entries below the one that stands for no choice. */
function useFilledSelect(entries: DocumentFragment, value: string) {
  const box = useRef<HTMLSelectElement>(null);
  const copied = useRef<DocumentFragment>(null);
  useLayoutEffect(() => {
    const select = box.current;
    const [noChoice] = select?.children ?? [];
    if (!select || !noChoice) return;
    if (!copied.current?.isEqualNode(entries)) {
      select.replaceChildren(noChoice, entries.cloneNode(true));
      copied.current = entries;
    }
    if (select.value !== value) select.value = value;
  });
  return box;
}
