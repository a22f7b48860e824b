/** A date and its time, each an empty text while it is missing. */
export interface DateWithTime {
  readonly date: string;
  readonly time: string;
}

/** Both as the text that they are together. With one of them missing it is no date: "2025-03-05T" or "T10:30". */
export const joined = ({ date, time }: DateWithTime): string => (date || time ? `${date}T${time}` : '');

/** A half of which the phone doesn't tell what is missing. */
export const UNKNOWN_HALF = 'T';

/** What there is of a half; nothing for a whole date, or none at all. */
export function halfOf(value: unknown): DateWithTime | undefined {
  const [half, date = '', time = ''] = /^([\d-]*)T([\d:]*)$/.exec(String(value ?? '')) ?? [];
  return half && !(date && time) ? { date, time } : undefined;
}
