import { type DateInput, formattedDate } from './dates';

const rupees = new Intl.NumberFormat('en-IN', {
  style: 'currency',
  currency: 'INR',
  maximumFractionDigits: 2,
});
const byLakh = new Intl.NumberFormat('en-IN', { maximumFractionDigits: 3 });

/** Browsers refuse to write fewer decimals than none, or more than these. */
const MOST_DECIMALS = 20;

type Shown = string | number | null | undefined;

/** A number in the given writing; a text that is no number as it came, and no value as nothing. */
function written(value: Shown, write: (number: number) => string): string {
  if (value === null || value === undefined || value === '') return '';
  return Number.isNaN(Number(value)) ? String(value) : write(Number(value));
}

/** How values of the server are shown. */
export const Formatter = {
  text: (value: Shown): string => String(value || 'n.a'),
  date: (value: DateInput): string => (value ? formattedDate(value, 'DD-MM-YYYY') : 'n.a'),
  datetime: (value: DateInput): string => (value ? formattedDate(value, 'DD-MM-YYYY hh:mm') : 'n.a'),
  /** An amount in rupees, grouped by lakh and crore. Nothing is shown for the number 0 or no amount. */
  currency: (value: Shown): string => (value ? written(value, rupees.format) : ''),
  /** Whole rupees without their sign, a half going up: "12,34,568". */
  wholeRupees: (value: Shown): string => written(value, (number) => byLakh.format(Math.round(number) || 0)),
  /** Rupees as sent, without their sign, grouped by lakh and crore: "12,34,567.5". */
  groupedRupees: (value: Shown): string => written(value, byLakh.format),
  /** An amount in a record's own currency and number of decimals: "Rs1,234.50". No amount is 0. */
  money: (value: Shown, currency?: string | null, decimals?: string | number | null): string => {
    const places = Math.min(Math.max(Number(decimals) || 0, 0), MOST_DECIMALS);
    const thousands = { minimumFractionDigits: places, maximumFractionDigits: places };
    return (currency ?? '') + written(value || 0, (number) => number.toLocaleString('en-US', thousands));
  },
};
