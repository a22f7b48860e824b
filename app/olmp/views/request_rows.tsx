/*
 * Draws the rows of the leave portal: the user's own requests, and other people's requests to be
 * clubbed. `Request` and `ClubRequest` each pick the title, badge and action for their kind of
 * record and leave the common layout to `Row`. The button leads through `openRequest`, which first
 * prepares the form for the purpose and id and then changes the route. The server's flags decide
 * whether there is a button at all.
 */
import type { ComponentChildren } from 'preact';
import { memo } from 'preact/compat';
import { formattedDate } from '../../lib/dates';
import { typedText } from '../../lib/plain_text';
import { isFlagged } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import type { ClubApproval, LeaveIntimation } from '../models/leave_records';
import { openRequest } from './open_form';
import './requests.css';

/**
 * Texts, because statuses are compared after `String()`: the server may send 0 or '0', and both
 * have to match.
 */
const PENDING = '0';
const CLUBBED = '1';
/** Whether a leave is clubbed with others. */
const STATUSES: Readonly<Record<string, string>> = {
  [PENDING]: 'Pending',
  [CLUBBED]: 'Clubbed',
  2: 'Not Clubbed',
};

/** A leave or on-duty days of the user. */
export const Request = memo(({ request }: { request: LeaveIntimation }) => {
  const { id, leave_dates, type, can_cancel, club_status, club_count } = request;
  return (
    <Row
      title={leave_dates}
      request={request}
      badge={<ClubBadge status={club_status} count={club_count} />}
      action={isFlagged(can_cancel) ? 'Cancel' : undefined}
      act={() => openRequest('request_edit', id)}
    >
      {type && <span class="row-line">Leave type: {type}</span>}
    </Row>
  );
});

/** Somebody's leave, of which the user decides whether it is clubbed. */
export const ClubRequest = memo(({ request }: { request: ClubApproval }) => {
  const { id, requested_by, leave_dates, club_count, can_edit, status } = request;
  // A missing status becomes 'undefined' or 'null' here, so it isn't pending: an editable request
  // then offers 'Edit', and `ClubBadge` draws nothing.
  const isPending = String(status) === PENDING;
  return (
    <Row
      title={requested_by}
      request={request}
      badge={!isPending && <ClubBadge status={status} />}
      action={isFlagged(can_edit) ? (isPending ? 'Process' : 'Edit') : undefined}
      act={() => openRequest('club_approval_edit', id)}
    >
      <span class="row-line wrap">Requested Date(s): {leave_dates}</span>
      <span class="row-line">Clubbing Leave Count: {club_count}</span>
    </Row>
  );
});

/**
 * What the two kinds of row differ in; the comments and the requested date are read from `request`
 * by `Row` itself.
 */
interface RowProps {
  title?: string | null;
  request: LeaveIntimation | ClubApproval;
  badge: ComponentChildren;
  /** What can be done with the request, if anything. */
  action: string | undefined;
  /**
   * Runs on a press of the button, which exists only if `action` has a text.
   */
  act: () => void;
  children: ComponentChildren;
}

const Row = ({ title, request, badge, action, act, children }: RowProps) => (
  <li class={classes('row', useArrival())}>
    <div class="row-text">
      <span class="row-title leave-title">{title}</span>
      {children}
      <span class="row-line wrap as-written">{typedText(request.comments)}</span>
      <span class="row-split leave-foot">
        {badge}
        <time class="row-date">{formattedDate(request.requested_date, 'DD/MM/YY hh:mm a')}</time>
        {action && (
          <button type="button" class="button soft small" onClick={act}>
            {action}
          </button>
        )}
      </span>
    </div>
  </li>
);

interface BadgeProps {
  status: LeaveIntimation['club_status'];
  /**
   * Left out by `ClubRequest`, which tells the count on a line of its own.
   */
  count?: LeaveIntimation['club_count'];
}

function ClubBadge({ status, count }: BadgeProps) {
  // Status 2 with a count of '3' reads 'Not Clubbed: 3'. A count that is 0, null or left out adds
  // nothing, since `Number()` makes it 0 or NaN.
  const text = STATUSES[String(status)];
  // A status without an entry, such as null, gets no badge rather than an empty one.
  if (!text) return null;
  return (
    <span class={classes('tag caps', String(status) === CLUBBED ? 'rejected' : 'neutral')}>
      {text}
      {Number(count) > 0 && `: ${count}`}
    </span>
  );
}
