import type { ComponentChildren } from 'preact';
import { type DateInput, parseDate } from '../dates';
import './timeline.css';

interface Props {
  date: DateInput;
  /** The two lines of the date: its day and month, when nothing else is said. */
  format?: readonly [above: string, below: string];
  /** The colour of the date tells how the event ended. */
  outcome?: 'approved' | 'pending' | 'rejected';
  title?: ComponentChildren;
  /** Under everything else: when and by whom. */
  foot?: ComponentChildren;
  children?: ComponentChildren;
}

/** What happened at one time. It stands in an `<ol>`, where a line joins the events. */
export function TimelineEvent({ date, format = ['DD', 'MMM'], outcome, title, foot, children }: Props) {
  const time = parseDate(date || null);
  const [above, below] = format.map((part) => (time.isValid() ? time.format(part) : ''));
  return (
    <li class="event">
      <span class={`event-date ${outcome ?? ''}`}>
        <b>{above}</b>
        {below}
      </span>
      <div class="event-text">
        {title && <b>{title}</b>}
        {children}
        {foot && <p class="event-foot">{foot}</p>}
      </div>
    </li>
  );
}
