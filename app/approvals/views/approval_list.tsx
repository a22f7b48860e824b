import { ThumbsUp } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ReminderMoreDetails } from '../../lib/customers/views/reminder_more_details';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { classes } from '../../lib/views/classes';
import { RowList } from '../../lib/views/row_list';
import type { MasterRecord } from '../../master/master_lists';
import { type ApprovalsState, keyOf } from '../models/approvals_state';
import { ApprovalFilters } from './approval_filters';
import { ApprovalRow } from './approval_row';

const { approvals: eventRoot } = events;
const INDEX = '/approvals/index';

interface Props {
  list: ApprovalsState['expel'];
  filter: string | null;
  filters: MasterRecord | undefined;
  /** The user looks at one approval. Rows and place in the list wait for the way back. */
  hidden: boolean;
  /** That of the route, while the list is shown. */
  subAction: string | undefined;
  accountsLoading: boolean;
}

/** The inbox, with its filter above the rows and the sheet over them. */
export const ApprovalList = memo((props: Props) => {
  const { list, filter, filters, hidden, subAction, accountsLoading } = props;
  useLoadedList(list, filter, !hidden);
  return (
    <main class={classes('page fill', hidden && 'hidden')} {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={list.approvals}
        nextPage={eventRoot.pagination.next}
        reload={eventRoot.list}
        shown={!hidden}
        icon={ThumbsUp}
        empty="Good going, Nothing here!"
        head={<ApprovalFilters filter={filter} filters={filters} />}
        sheet={{
          route: INDEX,
          subAction,
          draw: (approval, close) => (
            <ReminderMoreDetails
              data={approval}
              tab="approvals"
              eventRoot={eventRoot}
              indexRoute={INDEX}
              actionRoute="/approvals/action"
              closeHandler={close}
              accountsLoading={accountsLoading}
            />
          ),
        }}
      >
        {(approval, open) => <ApprovalRow key={keyOf(approval)} approval={approval} showMore={open} />}
      </RowList>
    </main>
  );
});

/** Has the list loaded that the user comes to see. */
function useLoadedList(list: ApprovalsState['expel'], filter: string | null, shown: boolean): void {
  const { approvals, loading, failed } = list;
  const isMissing = shown && !approvals && !loading && !failed;
  useEffect(() => {
    if (isMissing) BUS.trigger(eventRoot.filter, filter ?? 'all');
  }, [isMissing]);
}
