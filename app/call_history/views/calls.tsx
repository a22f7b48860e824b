import { Phone, RotateCcwClock } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isCloudCallAllowed } from '../../lib/phone';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { AudioPlayer } from '../../lib/views/audio_player';
import { Loader } from '../../lib/views/loader';
import { Tabs } from '../../lib/views/tabs';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import { callsInView } from '../calls_in_view';
import type { CallHistory } from '../models/call_history';
import { CallListView } from './call_list_view';
import { ContactDialog } from './contact_dialog';
import { Dialer } from './dialer';
import { OutletDialog } from './outlet_dialog';

const TABS = [
  { id: 'history', label: 'History', icon: RotateCcwClock },
  { id: 'dialer', label: 'Dialer', icon: Phone },
] as const;

type Tab = (typeof TABS)[number]['id'];

/** The tab that the user has left the page with, whoever that was. */
let lastTab: Tab | undefined;

interface Props {
  callHistory: ReturnType<CallHistory['getState']>;
  options: RouteOptions;
  masterStore: MasterLists;
}

/** The user's calls, and the dialer for the next one. */
export function Calls({ callHistory, options, masterStore }: Props) {
  const { list, dialer, dialogs, recordings } = callHistory;
  const isSaving = dialogs.saving.length > 0;
  const [active, setActive] = useState<Tab>(() => lastTab ?? (isCloudCallAllowed() ? 'dialer' : 'history'));
  lastTab = active;
  useEffect(() => {
    if (isCloudCallAllowed()) BUS.trigger(events.callHistory.cloudCallAgentStatus);
  }, []);
  const { selectedCallRecord: played } = recordings;
  const isForReport = options.purpose === 'daily_report';
  useEffect(() => {
    if (options.subAction !== 'playback' || played) return;
    // The app was restarted in the player, which has nothing to play now: only the calls are to be seen.
    BUS.trigger(events.ui.route, callsInView() ?? '', true);
  }, []);
  return (
    <>
      <AudioPlayer clip={played?.audio_url} label={played?.cust_name ?? ''} routingOpts={options} />
      <ContactDialog dialogs={dialogs} designations={masterStore.designation?.values} />
      <OutletDialog dialogs={dialogs} />
      <main class="page fill" {...useMenuSwipe()}>
        <Tabs tabs={TABS} active={active} onSelect={setActive} />
        {active === 'history' ? (
          <CallListView list={list} isForReport={isForReport} />
        ) : (
          <Dialer {...dialer} />
        )}
      </main>
      {(isSaving || recordings.loading) && <Loader saving={isSaving} />}
    </>
  );
}
