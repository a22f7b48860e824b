import { Users } from 'lucide-preact';
import { includesId } from '../../lib/forms/choices';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { ListHeader } from '../../lib/views/list_header';
import { Loader } from '../../lib/views/loader';
import { RowBlocks } from '../../lib/views/row_blocks';
import type { DashboardState } from '../models/dashboard_state';
import { InactiveDialog } from './inactive_dialog';
import { ReferralPartnerRow } from './referral_partner_row';
import { WayToDashboard } from './way_to_dashboard';

const TITLE = 'Referral Partners';

/** All partners, the best first. They came with the dashboard, so there is nothing to load. */
export function ReferralPartnersList({ data }: { data: DashboardState }) {
  const { sortedPartners, selectedPartner, alertVisible, loading, marking } = data;
  const swipes = useMenuSwipe();
  if (!sortedPartners) {
    return <WayToDashboard title={TITLE}>The dashboard ranks the partners.</WayToDashboard>;
  }
  return (
    <>
      <ListHeader title={TITLE} />
      <main class="page" {...swipes}>
        <RowBlocks rows={sortedPartners}>
          {(partner) => <ReferralPartnerRow key={partner.id} partner={partner} />}
        </RowBlocks>
        {sortedPartners.length === 0 && <EmptyState icon={Users}>No Partners yet!</EmptyState>}
      </main>
      {loading && <Loader />}
      {alertVisible && selectedPartner && (
        <InactiveDialog partner={selectedPartner} isSending={includesId(marking, selectedPartner.id)} />
      )}
    </>
  );
}
