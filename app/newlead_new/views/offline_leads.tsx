/*
 * Shows the kept leads on two tabs, one for those that wait and one for those refused. The lists
 * come in as props; only the choice of the tab is state here. That choice picks the rows, the text
 * for an empty list, and whether a row shows its error.
 */
import { CloudUpload } from 'lucide-preact';
import { useState } from 'preact/hooks';
import type { OfflineLeadRecord } from '../../context/events/new_lead';
import { trackEvent } from '../../lib/analytics';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { RowBlocks } from '../../lib/views/row_blocks';
import { Tabs } from '../../lib/views/tabs';
import { OfflineLead } from './offline_lead';

interface Props {
  offlineLeads: readonly OfflineLeadRecord[];
  failedToSync: readonly OfflineLeadRecord[];
  onTheirWay: readonly OfflineLeadRecord[];
}

/** The leads that this phone keeps: those that wait for a network, and those that the server has refused. */
export function OfflineLeads({ offlineLeads, failedToSync, onTheirWay }: Props) {
  // Whoever comes here for a refused lead finds it.
  const isRefusedAlone = offlineLeads.length === 0 && failedToSync.length > 0;
  // The lists decide only the first value; later changes to them don't move the user to another
  // tab. With 0 waiting and 2 refused it starts on 'failedsync', with 1 and 2 on 'pending'.
  const [active, setActive] = useState(isRefusedAlone ? 'failedsync' : 'pending');
  // A count of 0 becomes null, which also makes the empty text appear below.
  const tabs = [
    { id: 'pending', label: 'Yet to Sync', leads: offlineLeads, empty: 'No offline requests yet!' },
    { id: 'failedsync', label: 'Failed in Sync', leads: failedToSync, empty: 'No failed requests yet!' },
  ].map((tab) => ({ ...tab, count: tab.leads.length || null }));
  const shown = tabs.find(({ id }) => id === active);

  // The timestamp identifies a lead, here and as the key of its row, so it has to be unique within
  // a list.
  const sent = onTheirWay.map(({ timestamp }) => timestamp);
  const select = (tab: string) => {
    trackEvent('offline_leads', 'list/index');
    setActive(tab);
  };
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <Tabs tabs={tabs} active={active} onSelect={select} />
      <div key={active} class="infinite-scroll">
        <RowBlocks rows={shown?.leads ?? []}>
          {(lead) => (
            <OfflineLead
              key={lead.timestamp}
              lead={lead}
              isRefused={active === 'failedsync'}
              isOnItsWay={sent.includes(lead.timestamp)}
            />
          )}
        </RowBlocks>
        {!shown?.count && <EmptyState icon={CloudUpload}>{shown?.empty}</EmptyState>}
      </div>
    </main>
  );
}
