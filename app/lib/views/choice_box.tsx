import { ChevronDown } from 'lucide-preact';

interface Props {
  label: string;
  value: string | number;
  options: readonly { readonly id: string; readonly name: string }[];
  /** Whether none can be chosen, too. */
  optional?: boolean;
  onChange: (id: string) => void;
}

/** A short list to choose one entry from, in a box of its own outside of any form. */
export const ChoiceBox = ({ label, value, options, optional, onChange }: Props) => (
  <label class="box">
    <span class="field-label">{label}</span>
    <select
      class="input"
      aria-label={label}
      value={String(value)}
      onChange={({ currentTarget }) => onChange(currentTarget.value)}
    >
      {optional && <option value="">{label}</option>}
      {options.map(({ id, name }) => (
        <option key={id} value={id}>
          {name}
        </option>
      ))}
    </select>
    <span class="box-icon">
      <ChevronDown />
    </span>
  </label>
);
