import 'cally';
import dayjs from 'dayjs';
import { ChevronLeft, ChevronRight } from 'lucide-preact';
import type { HTMLAttributes } from 'preact';
import { type DayRange, readyRanges } from './range_dates';
import './range_calendar.css';

interface CalendarElement extends HTMLElement {
  /** The two days, joined by a stroke. It changes when the second of them has been chosen. */
  value: string;
  /** The calendar shows this day's month. */
  focusedDate: string;
}

declare module 'preact' {
  namespace JSX {
    interface IntrinsicElements {
      'calendar-range': HTMLAttributes<CalendarElement> & Pick<CalendarElement, 'value' | 'focusedDate'>;
      'calendar-month': HTMLAttributes<HTMLElement>;
      'calendar-heading': HTMLAttributes<HTMLElement> & { month: 'long'; year: 'numeric' };
    }
  }
}

interface Props {
  range: DayRange;
  onChoose: (range: DayRange) => void;
}

/** One month of days to choose the first and the last from, under ranges that are chosen at once. */
export function RangeCalendar({ range, onChoose }: Props) {
  const [from, to] = range.map((day) => day.format('YYYY-MM-DD')) as [string, string];
  return (
    <>
      <div class="chips">
        {readyRanges().map(([name, days]) => (
          <button key={name} type="button" class="chip" onClick={() => onChoose(days)}>
            {name}
          </button>
        ))}
      </div>
      <calendar-range
        class="range-calendar"
        value={`${from}/${to}`}
        focusedDate={to}
        onChange={({ currentTarget }) => {
          const [first, last] = currentTarget.value.split('/');
          onChoose([dayjs(first), dayjs(last)]);
        }}
      >
        <ChevronLeft slot="previous" aria-label="Previous month" />
        <calendar-heading slot="heading" month="long" year="numeric" />
        <ChevronRight slot="next" aria-label="Next month" />
        <calendar-month class="range-month" />
      </calendar-range>
    </>
  );
}
