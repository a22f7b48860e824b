/*
 * Asks for the pending approvals when the screen opens and draws them as rows. The request goes
 * out over the bus, and its outcome comes back through the lists' state. The same event serves for
 * loading again.
 */
import { ThumbsUp } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { RowList } from '../../lib/views/row_list';
import type { ExpensesState } from '../models/expenses';
import { Approval } from './approval';

const { fetchApprovals: load } = events.expenses;

/** The claims of others that wait for the user's decision. */
export function ExpenseApprovals({ lists }: Pick<ExpensesState, 'lists'>) {
  // The model doesn't clear earlier approvals when it asks anew, so rows from the last visit can
  // be here while loading is true. Null means that none were loaded yet.
  const { approvals, loading, failed } = lists;
  useEffect(() => BUS.trigger(load), []);
  return (
    <>
      <LatestReleasesHeader title="Expense Approvals" />
      <main class="page fill" {...useMenuSwipe()}>
        <RowList
          list={{ nextAvailable: false, loading, failed }}
          rows={approvals}
          nextPage={load}
          reload={load}
          icon={ThumbsUp}
          empty="No pending approvals yet!"
        >
          {(request) => <Approval key={request.id} request={request} />}
        </RowList>
      </main>
    </>
  );
}
