import { type DateInput, formattedDate } from './dates';

const rupees = new Intl.NumberFormat('en-IN', {
  style: 'currency',
  currency: 'INR',
  maximumFractionDigits: 2,
});

/** How values of the server are shown. */
export const Formatter = {
  text: (value: string | number | null | undefined): string => String(value || 'n.a'),
  date: (value: DateInput): string => (value ? formattedDate(value, 'DD-MM-YYYY') : 'n.a'),
  datetime: (value: DateInput): string => (value ? formattedDate(value, 'DD-MM-YYYY hh:mm') : 'n.a'),
  /** An amount in rupees, grouped by lakh and crore. Nothing is shown for the number 0 or no amount. */
  currency: (value: string | number | null | undefined): string => {
    if (!value) return '';
    return Number.isNaN(Number(value)) ? String(value) : rupees.format(Number(value));
  },
};
