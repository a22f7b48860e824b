/*
 * Chooses the views for a page of leave requests from options.action and appends them to the
 * components already gathered. The two request lists share one layout, club approvals have their
 * own header and rows, and any other action gets the form.
 */
import { LatestReleasesHeader } from '../lib/views/latest_releases_header';
import type { PageFunction } from '../page_function';
import { LeaveForm } from './views/leave_form';
import { LeaveHeader } from './views/leave_header';
import { Requests } from './views/requests';

export const OLMPView: PageFunction<'olmp'> = (components, { options, olmp, masterStore }) => {
  const { list, action: form } = olmp;
  const { action: page } = options;
  // Both lists use the same key, so Requests stays mounted when one replaces the other.
  if (page === 'leaves_list' || page === 'onduty_list') {
    const { balanceCount, clubPendingCount } = list;
    return [
      ...components,
      <LeaveHeader key="header" page={page} balance={balanceCount} clubPending={clubPendingCount} />,
      <Requests key="leave_requests" page={page} list={list} sections={list.requests} />,
    ];
  }
  if (page === 'club_approvals') {
    return [
      ...components,
      <LatestReleasesHeader key="header" title="Club Requests" />,
      <Requests key={page} page={page} list={list} sections={list.clubApprovals} />,
    ];
  }
  return [...components, <LeaveForm key="form" state={form} masterStore={masterStore} />];
};
