import { ChevronDown, RotateCcw } from 'lucide-preact';
import { useState } from 'preact/hooks';
import type { MonthOfYear } from '../../context/events/arguments';
import { months, yearsSince } from '../dates';
import { GoButton } from './date_range';

interface Props {
  chosen: MonthOfYear;
  onChoose: (month: MonthOfYear) => void;
  /** Takes the choice back, where figures can be shown without one. */
  onReset?: () => void;
}

/** Chooses the month whose figures a page shows. It stands in the panel of a `Filter`. */
export function MonthChoice({ chosen, onChoose, onReset }: Props) {
  const [month, setMonth] = useState(chosen.month);
  const [year, setYear] = useState(chosen.year);
  const optional = Boolean(onReset);
  const selects = (
    <>
      <Choice label="Month" value={month} options={months()} optional={optional} onChange={setMonth} />
      <Choice label="Year" value={year} options={yearsSince(2017)} optional={optional} onChange={setYear} />
    </>
  );
  const go = <GoButton ready={Boolean(month && year)} onClick={() => onChoose({ month, year })} />;
  return onReset ? (
    <div class="filter">
      <div class="side-by-side">{selects}</div>
      <div class="filter-last">
        <button type="button" class="button quiet" onClick={onReset}>
          <RotateCcw />
          Reset
        </button>
        {go}
      </div>
    </div>
  ) : (
    <div class="filter">
      <div class="filter-last">
        <div class="side-by-side">{selects}</div>
        {go}
      </div>
    </div>
  );
}

interface ChoiceProps {
  label: string;
  value: string | number;
  options: readonly { id: string; name: string }[];
  /** Whether none can be chosen, too. */
  optional: boolean;
  onChange: (value: string) => void;
}

const Choice = ({ label, value, options, optional, onChange }: ChoiceProps) => (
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
