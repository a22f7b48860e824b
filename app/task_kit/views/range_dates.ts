import dayjs, { type Dayjs } from 'dayjs';
import { parseDate } from '../../lib/dates';

export type DayRange = readonly [from: Dayjs, to: Dayjs];

const DAY = 'YYYY-MM-DD';
/** The phone's own midnight, with its distance from UTC. */
const MIDNIGHT = 'YYYY-MM-DDT00:00:00Z';

export const today = (): DayRange => [dayjs(), dayjs()];

/** The range that a field holds, if it holds one that can be read. */
export function rangeIn(value: unknown): DayRange | undefined {
  const [from, to] = (Array.isArray(value) ? value : []).map((day) => parseDate(day));
  return from?.isValid() && to?.isValid() ? [from, to] : undefined;
}

/** The range as a field holds it. */
export const rangeTexts = (range: DayRange, withoutTime = false): [from: string, to: string] => {
  const [from, to] = range.map((day) => day.format(withoutTime ? DAY : MIDNIGHT));
  return [from ?? '', to ?? ''];
};

/** Ranges that are one tap away. */
export function readyRanges(now = dayjs()): readonly (readonly [name: string, range: DayRange])[] {
  const yesterday = now.subtract(1, 'day');
  const lastMonth = now.subtract(1, 'month');
  return [
    ['Today', [now, now]],
    ['Yesterday', [yesterday, yesterday]],
    ['Last 7 days', [now.subtract(6, 'day'), now]],
    ['Last 30 days', [now.subtract(29, 'day'), now]],
    ['This month', [now.startOf('month'), now.endOf('month')]],
    ['Last month', [lastMonth.startOf('month'), lastMonth.endOf('month')]],
  ];
}
