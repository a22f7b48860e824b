import { ChevronDown } from 'lucide-preact';
import type { AccountSummaryState } from '../models/account_summary';

interface Props {
  filterData: AccountSummaryState['expel']['filters'];
  onChange: (year: string) => void;
}

/** Chooses the financial year. It stands in the panel of a filter. */
export const YearChoice = ({ filterData: { years, selectedYear }, onChange }: Props) => (
  <div class="filter">
    <label class="box">
      <span class="field-label">Financial year</span>
      <select
        class="input"
        aria-label="Financial year"
        value={selectedYear ?? ''}
        onChange={({ currentTarget }) => onChange(currentTarget.value)}
      >
        {inOrder(years).map((year) => (
          <option key={year} value={year}>
            {year}
          </option>
        ))}
      </select>
      <span class="box-icon">
        <ChevronDown />
      </span>
    </label>
  </div>
);

/** Each year once: plain numbers first, from the earliest on, then all others as they came. */
function inOrder(years: readonly string[]): string[] {
  const distinct = [...new Set(years)];
  const isNumber = (year: string) => /^\d+$/.test(year);
  return [
    ...distinct.filter(isNumber).sort((one, other) => Number(one) - Number(other)),
    ...distinct.filter((year) => !isNumber(year)),
  ];
}
