import dayjs from 'dayjs';
import { parseDate } from '../../lib/dates';
import { isSameId } from '../../lib/forms/choices';
import type { PlanEntry } from './plan_records';

/** The kind of activity beside which others can take place. */
const UNBOUND_TASK = '4';

interface Span {
  readonly entry: PlanEntry;
  readonly start: number;
  readonly end: number;
}

/** A missing time is no time, so it is neither before nor after any other. */
const timeOf = (time: string | null | undefined): number => parseDate(time ?? null).valueOf();

const spansOf = (entries: readonly PlanEntry[]): Span[] =>
  entries
    .filter(({ task_id }) => !isSameId(task_id, UNBOUND_TASK))
    .map((entry) => ({ entry, start: timeOf(entry.start_time), end: timeOf(entry.end_time) }));

/** The moment of a time of day such as "09:30"; no time when the day or the time isn't known. */
export const momentOf = (day: string | null, time: string | null): number =>
  day && time ? dayjs(`${day} ${time}`).valueOf() : Number.NaN;

/** The first entry in whose time a new one would begin. One may begin when another ends. */
export const taskAtStart = (entries: readonly PlanEntry[], moment: number): PlanEntry | undefined =>
  spansOf(entries).find(({ start, end }) => moment === start || (start < moment && moment < end))?.entry;

/** The first entry in whose time a new one would end, or else the first that it would enclose. */
export function taskBeforeEnd(
  entries: readonly PlanEntry[],
  from: number,
  minutes: number,
): PlanEntry | undefined {
  const spans = spansOf(entries);
  const to = from + minutes * 60_000;
  const isWithin = (moment: number) => from < moment && moment < to;
  const endsWithin = spans.find(({ start, end }) => to === end || (start < to && to < end));
  return (endsWithin ?? spans.find(({ start, end }) => isWithin(start) || isWithin(end)))?.entry;
}
