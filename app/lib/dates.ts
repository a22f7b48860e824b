import dayjs, { type Dayjs } from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import calendar from 'dayjs/plugin/calendar';

dayjs.extend(advancedFormat);
dayjs.extend(calendar);
/** The wording of every calendar-style date of the app. */
Object.assign(dayjs.Ls.en ?? {}, {
  calendar: {
    lastWeek: '[last] dddd',
    lastDay: '[yesterday]',
    sameDay: '[today]',
    nextDay: '[tomorrow]',
    nextWeek: 'dddd',
    sameElse: 'MM/DD/YYYY',
  },
});

export type DateInput = string | number | Date | Dayjs | null | undefined;

export const dateFormat = 'Do MMM';
export const dateOnly = 'Do MMM YYYY';
export const timeOnly = 'HH:mm';

/** What the server sends for a date that is not known. */
const NO_DATE = '0000-00-00 00:00:00';
const DATE_TEXT = /^(\d{4}-\d{2}-\d{2})(?:[T ][0-2]\d:[0-5]\d|$)/;
const DAY = 24 * 60 * 60 * 1000;

/** Reads the server's date texts. Any other text, and a day that its month lacks, gives an invalid date. */
export function parseDate(value: DateInput): Dayjs {
  if (typeof value !== 'string') return dayjs(value);
  const day = DATE_TEXT.exec(value)?.[1];
  return day && dayjs(day).format('YYYY-MM-DD') === day ? dayjs(value) : dayjs(Number.NaN);
}

/** The date as users read it; a text that is no date is shown as it came, and a missing date as nothing. */
export function formattedDate(value: DateInput, format = dateFormat): string {
  if (value === undefined) return '';
  if (value === NO_DATE) return 'n.a';
  const date = parseDate(value);
  if (date.isValid()) return date.format(format);
  return typeof value === 'string' ? value : '';
}

/** The date as seen from today: "yesterday", "last Monday", "Friday". */
export function humanPastDate(value: DateInput): string {
  const date = parseDate(value);
  return date.isValid() ? date.calendar() : formattedDate(value);
}

/** Days from one time to the other; a day that has begun counts in full. */
export function durationInDays(start: DateInput, end: DateInput): number {
  return Math.abs(Math.ceil(parseDate(end).diff(parseDate(start)) / DAY));
}

/** How far away a moment is that lies this many seconds ahead, or behind when negative: "1h 1m from now". */
export function duration(input: number): string {
  const seconds = Math.abs(input);
  const days = Math.floor(seconds / 86_400);
  const hours = Math.floor(seconds / 3600) % 24;
  const minutes = Math.floor(seconds / 60) % 60;
  const parts = [days && `${days}d`, hours && `${hours}h`, !days && minutes && `${minutes}m`].filter(Boolean);
  return `${parts.join(' ') || `${seconds}s`} ${input < 0 ? 'ago' : 'from now'}`;
}

/** The months of the year, with ids "1" to "12". */
export function months(): { id: string; name: string }[] {
  return Array.from({ length: 12 }, (_, month) => ({
    id: String(month + 1),
    name: dayjs(new Date(2000, month, 1)).format('MMMM'),
  }));
}

/** The years from the given one to the present, as the months are. */
export function yearsSince(first: number): { id: string; name: string }[] {
  const count = Math.max(0, dayjs().year() - first + 1);
  return Array.from({ length: count }, (_, index) => ({
    id: String(first + index),
    name: String(first + index),
  }));
}
