import type { ComponentChildren } from 'preact';
import { type DateInput, parseDate } from '../dates';
import './date_block.css';

interface Props {
  date: DateInput;
  /** What stands under the day, when it isn't month and year. */
  children?: ComponentChildren;
}

/** The day that a row is about, at the row's start. */
export function DateBlock({ date, children }: Props) {
  const day = parseDate(date || null);
  if (!day.isValid()) return <span class="row-day">n.a</span>;
  return (
    <time class={children ? 'row-day' : 'row-day with-year'} dateTime={day.format('YYYY-MM-DD')}>
      <b>{day.format('DD')}</b>
      {children ?? day.format("MMM 'YY")}
    </time>
  );
}
