import { HeadphoneOff, Headset, RefreshCw } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { gotoUrl } from '../../routes';

interface Props {
  /** The calls are loading, or will be. */
  loading: boolean;
  agentStatus: string | null;
}

/** The title of the calls, which stands in the bar of the side menu. */
export const CallHistoryHeader = ({ loading, agentStatus }: Props) => (
  <>
    <BarTitle>Call History</BarTitle>
    <BarIcon
      label="Refresh"
      icon={RefreshCw}
      disabled={loading}
      onClick={() => BUS.trigger(events.callHistory.refresh)}
    />
    {agentStatus !== null && <AgentIcon status={agentStatus} />}
  </>
);

function AgentIcon({ status }: { status: string }) {
  const isOnline = status === 'online';
  return (
    <BarIcon
      label={`Agent status: ${status}`}
      icon={isOnline ? Headset : HeadphoneOff}
      onClick={gotoUrl('/call_history/status_update')}
    >
      {isOnline && <span class="bar-mark approved" />}
    </BarIcon>
  );
}
