import dayjs from 'dayjs';

/** Days and times as the task server writes them, counted from now. */
export const dayFromNow = (days: number): string => dayjs().add(days, 'day').format('YYYY-MM-DD');
export const timeFromNow = (hours: number): string => dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm');

/** How many days a date lies back; less than 1 for today and later. */
export const daysSince = (date: string): number => dayjs().startOf('day').diff(dayjs(date), 'day');
