import { formattedDate } from '../../dates';
import { classes } from '../../views/classes';
import './date_box.css';

/** How dates read on every phone. */
export const DAY = 'DD/MM/YYYY';
export const MOMENT = `${DAY}, HH:mm`;

/** Stands over a phone's own box for a date, which would show it in the order of the phone's language. */
export const DateText = ({ value, format }: { value: string; format: string }) => (
  <span class={classes('date-text', !value && 'empty')} aria-hidden="true">
    {value ? formattedDate(value, format) : format}
  </span>
);
