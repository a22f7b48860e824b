import dayjs from 'dayjs';
import { parseDate } from '../../lib/dates';
import { isSameId } from '../../lib/forms/choices';
import type { Slot } from './plan_records';

/** The kind of activity beside which others can take place. */
const UNBOUND_TASK = '4';

interface Span {
  readonly slot: Slot;
  readonly start: number;
  readonly end: number;
}

/** A missing time is no time, so it is neither before nor after any other. */
const timeOf = (time: string | null | undefined): number => parseDate(time ?? null).valueOf();

const spansOf = (slots: readonly Slot[]): Span[] =>
  slots
    .filter(({ task_id }) => !isSameId(task_id, UNBOUND_TASK))
    .map((slot) => ({ slot, start: timeOf(slot.start_time), end: timeOf(slot.end_time) }));

/** The moment of a time of day such as "09:30"; no time when the day or the time isn't known. */
export const momentOf = (day: string | null, time: string | null): number =>
  day && time ? dayjs(`${day} ${time}`).valueOf() : Number.NaN;

/** The first slot in whose time a new one would begin. One may begin when another ends. */
export const slotAtStart = (slots: readonly Slot[], moment: number): Slot | undefined =>
  spansOf(slots).find(({ start, end }) => moment === start || (start < moment && moment < end))?.slot;

/** The first slot in whose time a new one would end, or else the first that it would enclose. */
export function slotBeforeEnd(slots: readonly Slot[], from: number, minutes: number): Slot | undefined {
  const spans = spansOf(slots);
  const to = from + minutes * 60_000;
  const isWithin = (moment: number) => from < moment && moment < to;
  const endsWithin = spans.find(({ start, end }) => to === end || (start < to && to < end));
  return (endsWithin ?? spans.find(({ start, end }) => isWithin(start) || isWithin(end)))?.slot;
}
