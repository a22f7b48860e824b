/*
 * Shows one list of the leave portal and asks for it whenever the page changes. The request goes
 * over the bus to `LeaveList.fetch`, and the sections come back as props. Each section is a
 * heading with its rows, drawn by the component that suits the page.
 */
import { TreePalm } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LeavePage } from '../../context/events/olmp';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowBlocks } from '../../lib/views/row_blocks';
import { RowList } from '../../lib/views/row_list';
import type { LeaveListState } from '../models/leave_list';
import type { LeaveSection } from '../models/leave_records';
import { ClubRequest, Request } from './request_rows';

/**
 * `refresh` takes no page: `LeaveList` repeats the one asked for last, which the effect below has
 * set.
 */
const { list: load, refresh } = events.olmp;

const EMPTY: Readonly<Record<LeavePage, string>> = {
  leaves_list: 'No Leave intimations so far!',
  onduty_list: 'No On-Duty intimations so far!',
  club_approvals: 'No Club leave approval requests yet!',
};

interface Props {
  page: LeavePage;
  list: Pick<LeaveListState, 'loading' | 'failed'>;
  sections: readonly LeaveSection[] | null;
}

/** One of the lists of the leave portal. */
export function Requests({ page, list: { loading, failed }, sections }: Props) {
  // Before anything is painted: the rows of another list are still there.
  useLayoutEffect(() => BUS.trigger(load, page), [page]);
  // There is no next page to fetch, hence `nextAvailable: false`; `reload` is what asks for the
  // same list again.
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={{ nextAvailable: false, loading, failed, question: page }}
        rows={sections}
        nextPage={refresh}
        reload={refresh}
        icon={TreePalm}
        empty={EMPTY[page]}
      >
        {(section) => <RequestSection page={page} section={section} />}
      </RowList>
    </main>
  );
}

interface SectionProps {
  page: LeavePage;
  section: LeaveSection;
}

const RequestSection = memo(({ page, section: { tag, items } }: SectionProps) => {
  // The records don't tell their kind, so the page decides. `page` and `sections` therefore have
  // to belong together.
  const Row = page === 'club_approvals' ? ClubRequest : Request;
  return (
    <li>
      <h2 class="group-head">{tag}</h2>
      <RowBlocks rows={items}>{(request) => <Row key={request.id} request={request} />}</RowBlocks>
    </li>
  );
});
