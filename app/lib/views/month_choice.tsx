/*
 * Keeps a month and a year as a draft while the user picks, and hands both to `onChoose` together
 * when the go button is pressed. Whether `onReset` is given decides both the layout and whether
 * the boxes may be left empty.
 */
import { RotateCcw } from 'lucide-preact';
import { useState } from 'preact/hooks';
import type { MonthOfYear } from '../../context/events/arguments';
import { months, yearsSince } from '../dates';
import { ChoiceBox } from './choice_box';
import { GoButton } from './date_range';
import './month_choice.css';

interface Props {
  chosen: MonthOfYear;
  onChoose: (month: MonthOfYear) => void;
  /** Takes the choice back, where figures can be shown without one. */
  onReset?: () => void;
}

/** Chooses the month whose figures a page shows. It stands in the panel of a `Filter`. */
export function MonthChoice({ chosen, onChoose, onReset }: Props) {
  // The props only give the starting values: a later change of `chosen` doesn't move the boxes
  // while this stays mounted.
  const [month, setMonth] = useState(chosen.month);
  const [year, setYear] = useState(chosen.year);
  const optional = Boolean(onReset);
  const selects = (
    <>
      <ChoiceBox label="Month" value={month} options={months()} optional={optional} onChange={setMonth} />
      <ChoiceBox
        label="Year"
        value={year}
        options={yearsSince(2017)}
        optional={optional}
        onChange={setYear}
      />
    </>
  );
  // Both are needed: with a year but an empty month, or a month of 0, the button isn't ready.
  const go = <GoButton ready={Boolean(month && year)} onClick={() => onChoose({ month, year })} />;
  return onReset ? (
    <div class="filter">
      <div class="month-and-year">{selects}</div>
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
        <div class="month-and-year">{selects}</div>
        {go}
      </div>
    </div>
  );
}
