import dayjs from 'dayjs';

/** Days and times as the task server writes them, counted from now. */
export const dayFromNow = (days: number): string => dayjs().add(days, 'day').format('YYYY-MM-DD');
export const timeFromNow = (hours: number): string => dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm');

/** Most dates of a task are shown as they come, so they come as people write them. */
export const writtenOut = (time: string | null): string | null =>
  time && dayjs(time).format(time.includes(':') ? 'D MMM YYYY, HH:mm' : 'D MMM YYYY');

/** How many days a date lies back; less than 1 for today and later. */
export const daysSince = (date: string): number => dayjs().startOf('day').diff(dayjs(date), 'day');
