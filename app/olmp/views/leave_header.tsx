/*
 * Draws the bar over a user's own leaves or on-duty days, with a way to the club requests and one
 * to a new request. Both counts come from the state of `LeaveList` and may be numbers, texts or
 * absent, so they are converted before they are compared. A new leave passes a check of the
 * balance first; a new on-duty request doesn't.
 */
import { Bell, Plus } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isEmpty } from '../../lib/values';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import type { LeaveListState } from '../models/leave_list';
import { openNew } from './open_form';

interface Props {
  page: 'leaves_list' | 'onduty_list';
  balance: LeaveListState['balanceCount'];
  clubPending: LeaveListState['clubPendingCount'];
}

/** The bar over the user's leaves or on-duty days. */
export const LeaveHeader = memo(({ page, balance, clubPending }: Props) => {
  const isLeave = page === 'leaves_list';
  // Either false or the count itself. With '3' the bell has a badge; with the text '0', which is
  // truthy, the bell stands without one; with the number 0 or null there is no bell.
  const waiting = Number(clubPending) > 0 && clubPending;
  return (
    <Bar start={<BackIcon />}>
      <BarTitle>{isLeave ? 'Leave Portal' : 'On-Duty Requests'}</BarTitle>
      {Boolean(clubPending) && (
        <BarIcon
          label={waiting ? `Club requests, ${waiting} waiting` : 'Club requests'}
          icon={Bell}
          data-ga-category="olmp"
          data-ga-action="club_leave_approvals"
          onClick={() => BUS.trigger(events.ui.route, '/leaves/club_approvals')}
        >
          {waiting && <span class="badge bar-count">{waiting}</span>}
        </BarIcon>
      )}
      <BarIcon
        label={isLeave ? 'New leave' : 'New on-duty request'}
        icon={Plus}
        data-ga-category="olmp"
        data-ga-action="leave_request"
        onClick={() => (isLeave ? askForLeave(balance) : openNew('onduty_dsl'))}
      />
    </Bar>
  );
});

/** Whoever has no leave left is asked first. A balance that isn't known keeps nobody. */
function askForLeave(balance: Props['balance']): void {
  const open = () => openNew('request_dsl');
  // `Number(null)` is 0, so without the check for emptiness an unknown balance would count as used
  // up. A text that is no number gives NaN, which isn't short either.
  const isShort = !isEmpty(balance) && Number(balance) <= 0;
  if (!isShort) open();
  else {
    const question = `You don't have enough Leave balance. Your current CSL balance is ${balance}. Do you still want to take leave?`;
    // `open` is handed over uncalled: the form must not open before the question is answered.
    BUS.trigger(events.ui.confirm, question, 'Leave?', open, 'Proceed', 'Cancel');
  }
}
