/*
 * Draws one approval as a list item with two buttons: the icon hands the approval to the parent's
 * sheet, and the text opens its detail page through the bus. What the lines say, and whether an
 * expiry date is shown, depends on the kind of the approval.
 */
import { ThumbsUp } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ApprovalItem } from '../../context/events/approvals';
import { formattedDate } from '../../lib/dates';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { Mood } from '../../lib/views/mood';
import { kindOf } from './approval_kinds';

interface Props {
  approval: ApprovalItem;
  /** Opens the sheet with what can be done. */
  showMore: (approval: ApprovalItem) => void;
}

/** An approval in the inbox. */
export const ApprovalRow = memo(({ approval, showMore }: Props) => {
  const { cust_name: customer, elapsed, approval_exceeded, age } = approval;
  const { name, expires, lines, isTimed } = kindOf(approval);
  // The last line is marked bad just for a timed kind with a negative age: -7200 is marked and 0
  // is not. A missing age becomes NaN, which is not below zero, so it stays unmarked too.
  const [line, lastLine] = lines(approval);
  // Truthiness decides here, so a string such as "0" is late, while 0, an empty string and
  // undefined are not.
  const isLate = Boolean(elapsed);
  return (
    <li class={classes('row', useArrival(), Boolean(approval_exceeded) && 'exceeded')}>
      <button
        type="button"
        class={classes('row-icon', isLate && 'late')}
        aria-label={`${isLate ? 'Late. ' : ''}Actions for ${customer ?? ''}`}
        onClick={() => showMore(approval)}
      >
        <ThumbsUp />
      </button>
      <button
        type="button"
        class="row-text"
        data-ga-category="Approvals"
        data-ga-action="detail"
        onClick={() => showDetail(approval)}
      >
        <span class="row-split">
          <span class="row-title caps">{customer}</span>
          <time class="row-date">{formattedDate(approval.order_date)}</time>
        </span>
        <span class="row-split">
          <span class="row-line caps">{name}</span>
          {expires && (
            <time class="row-date">
              <span class="spoken">Expires </span>
              {formattedDate(approval.expiry_date)}
            </time>
          )}
        </span>
        <span class="row-line">{line}</span>
        <span class="row-split">
          <span class={classes('row-line wrap', isTimed && Number(age) < 0 && 'bad')}>{lastLine}</span>
          <Mood customer={approval} />
        </span>
      </button>
    </li>
  );
});

/**
 * The approval is announced before the route changes, so that the page that opens has a subject to
 * show.
 */
function showDetail(approval: ApprovalItem): void {
  BUS.trigger(events.approvals.detail, approval);
  BUS.trigger(events.ui.route, '/approvals/show');
}
