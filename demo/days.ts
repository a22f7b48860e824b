import dayjs from 'dayjs';

/** The date so many days from today, as the phone's calendar has it: 2026-12-24. */
export const daysFromNow = (days: number): string => dayjs().add(days, 'day').format('YYYY-MM-DD');

/** A moment as the app server writes it, on the user's clock: 2026-12-24 17:05:00. */
export const timeText = (moment: number): string => dayjs(moment).format('YYYY-MM-DD HH:mm:ss');

/** A time of the day so many days from today, as "10:15". */
export const timeOn = (days: number, time: string): string => `${daysFromNow(days)} ${time}:00`;

/** A time of a day, or now when that is still to come: for what has happened already. */
export const timeAgo = (days: number, time: string): string =>
  [timeOn(-days, time), timeText(Date.now())].sort()[0] ?? '';

export const hoursFromNow = (hours: number): string => timeText(Date.now() + hours * 3_600_000);

/** A time such as "14:15" as the app's pages write it: 02:15 PM. */
export const clockTime = (time: string): string =>
  time && dayjs(`${daysFromNow(0)} ${time}`).format('hh:mm A');

/** A day, or a time of it, as people write it. Some pages show dates just as they come. */
export const writtenOut = (time: string): string =>
  dayjs(time).format(time.includes(':') ? 'D MMM YYYY, HH:mm' : 'D MMM YYYY');
