import { ChoiceBox } from '../../lib/views/choice_box';
import type { AccountSummaryState } from '../models/account_summary';

interface Props {
  filterData: AccountSummaryState['expel']['filters'];
  onChange: (year: string) => void;
}

/** Chooses the financial year. It stands in the panel of a filter. */
export const YearChoice = ({ filterData: { years, selectedYear }, onChange }: Props) => (
  <div class="filter">
    <ChoiceBox
      label="Financial year"
      value={selectedYear ?? ''}
      options={inOrder(years).map((year) => ({ id: year, name: year }))}
      onChange={onChange}
    />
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
