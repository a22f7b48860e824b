import dayjs from 'dayjs';

/** The date so many days from today, as the phone's calendar has it: 2026-12-24. */
export const daysFromNow = (days: number): string => {
  const day = new Date(Date.now() + days * 86_400_000);
  return new Date(day.getTime() - day.getTimezoneOffset() * 60_000).toISOString().slice(0, 10);
};

/** A day, or a time of it, as people write it. Some pages show dates just as they come. */
export const writtenOut = (time: string): string =>
  dayjs(time).format(time.includes(':') ? 'D MMM YYYY, HH:mm' : 'D MMM YYYY');
