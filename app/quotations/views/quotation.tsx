/*
 * Draws one row of the quotation list and decides what a tap on it does. A live quotation opens
 * the sheet of actions from its icon, while a cancelled one opens its form from the icon or the
 * text. The small components below turn the discount and the status into their marks.
 */
import { ArrowDown, Ellipsis, FileText } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { formattedDate } from '../../lib/dates';
import { Formatter } from '../../lib/formatter';
import { amountOf } from '../../lib/money';
import { withDefault } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import type { QuotationListRow } from '../models/quotation_records';
import './quotation.css';

/**
 * The row is memoized, so it is drawn again when one of these is a different object or function. A
 * showMore created anew on each rendering would defeat that.
 */
interface Props {
  quotation: QuotationListRow;
  /** Nothing can be done about it any more. A tap anywhere opens it to be read. */
  isCancelled: boolean;
  /** Opens the sheet with what can be done. */
  showMore: (quotation: QuotationListRow) => void;
}

/** A quotation in the list. */
export const Quotation = memo(({ quotation, isCancelled, showMore }: Props) => {
  const { id, cust_name: name, cust_location, datetime, net_amount, currency, precision } = quotation;
  // Undefined for a live quotation: the icon then falls back to showMore, and the text does
  // nothing.
  const read = isCancelled ? () => showCancelled(quotation) : undefined;
  // The text is a button only where a tap on it has an effect, so that keyboards and screen
  // readers are not offered an idle one.
  const Text = isCancelled ? 'button' : 'div';
  return (
    <li class={classes('row', useArrival())}>
      <button
        type="button"
        class="row-icon"
        aria-label={`Actions for ${name ?? ''}`}
        onClick={read ?? (() => showMore(quotation))}
      >
        <FileText />
      </button>
      <Text class="row-text" onClick={read}>
        <span class="row-split">
          <span class="row-title caps">{name}</span>
          <Status {...quotation} />
          <time class="row-date">{formattedDate(datetime)}</time>
        </span>
        <span class="row-line">
          {id}, {withDefault(cust_location)}
        </span>
        <span class="row-line wrap">
          Net amount : <span class="amount">{Formatter.money(net_amount, currency, precision)}</span>{' '}
          <span class="amount">
            (<Discount {...quotation} />)
          </span>
        </span>
      </Text>
    </li>
  );
});

/**
 * The arrow appears from 1 upwards. A discount of 0.5 is written without it, and so is a negative
 * one.
 */
const Discount = ({ discount, precision }: QuotationListRow) => (
  <>
    {amountOf(discount)?.gte(1) && <ArrowDown class="discounted" />}
    {Formatter.money(discount, '', precision)}
  </>
);

/**
 * By status, the text of the tag and the class that colours it.
 */
const STATUSES: Readonly<Record<string, readonly [text: string, color: string]>> = {
  1: ['rm_pdng', 'pending'],
  2: ['sent', 'approved'],
  3: ['rejc', 'rejected'],
  4: ['ctor', 'converted'],
  5: ['sm_pdng', 'pending'],
};

function Status({ status }: QuotationListRow) {
  // Null is a status still to come and gets a tag of its own. One that is absent or not in the
  // table finds no entry, and no tag is drawn.
  if (status === null) {
    return (
      <span class="tag neutral">
        <Ellipsis class="undecided" role="img" aria-label="No status yet" />
      </span>
    );
  }
  const [text, color] = STATUSES[status ?? ''] ?? [];
  return text && <span class={`tag ${color}`}>{text}</span>;
}

/**
 * The form is asked for first, and the route to its page follows.
 */
function showCancelled(quotation: QuotationListRow): void {
  BUS.trigger(events.quotations.showCancelledQuot, quotation);
  BUS.trigger(events.ui.route, '/quotations/action');
}
