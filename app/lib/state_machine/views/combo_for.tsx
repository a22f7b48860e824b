import { ChevronDown } from 'lucide-preact';
import { isSame, isUnset, type OptionRecord } from './lib';
import { tagGroups } from './tag_groups';
import './widgets.css';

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
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

/** A drop-down of records. When some have a tag it offers those alone, grouped by it. */
export function ComboFor(props: Props) {
  const {
    options = [],
    selectedVal,
    changeHandler,
    placeholder = 'Select a value',
    id = 'id',
    name = 'name',
    'aria-label': label = placeholder,
    ...control
  } = props;
  const groups = tagGroups(options);
  const entries = groups.length > 0 ? [] : options.map((record) => entryOf(record, id, name));
  const values = groups.length > 0 ? options.map((record) => record.id) : entries.map(({ value }) => value);
  /** A record of a group is reported by its id as it came, any other by its value as text. */
  const choose = (text: string) =>
    changeHandler(groups.length > 0 ? (options.find(({ id }) => isSame(id, text))?.id ?? '') : text);
  const isChosen = !isUnset(selectedVal) && values.some((value) => isSame(value, selectedVal));
  return (
    <label class="box">
      <span class="field-label">{(isChosen || label !== placeholder) && label}</span>
      <select
        {...control}
        class="input"
        aria-label={label}
        value={isChosen ? String(selectedVal) : ''}
        onChange={({ currentTarget }) => choose(currentTarget.value)}
      >
        <option value="">{placeholder}</option>
        {entries.map(Entry)}
        {groups.map(([tag, records]) => (
          <optgroup key={tag} label={tag}>
            {records.map((record) => Entry(entryOf(record, 'id', 'name')))}
          </optgroup>
        ))}
      </select>
      <span class="box-icon">
        <ChevronDown />
      </span>
    </label>
  );
}

const entryOf = (record: OptionRecord, id: string, name: string) => {
  const text = String(record[name] ?? '');
  return { value: String(record[id] ?? text), text };
};

const Entry = ({ value, text }: { value: string; text: string }) => <option value={value}>{text}</option>;
