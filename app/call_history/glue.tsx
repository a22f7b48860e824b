/*
 * Adds the call history page to the components it is given. The action "status_update" gives the
 * agent's form without the sidebar, and other actions give the calls with their header in it.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { AgentStatusUpdate } from './views/agent_status_update';
import { CallHistoryHeader } from './views/call_history_header';
import { Calls } from './views/calls';

export const CallHistoryView: PageFunction<'callHistory'> = (components, props) => {
  const { callHistory, masterStore, options } = props;
  const { agentStatus, isUpdating } = callHistory;
  if (options.action === 'status_update') {
    return [...components, <AgentStatusUpdate key="agent" saving={isUpdating} masterStore={masterStore} />];
  }
  const { loading, uploading } = callHistory.list.expel;
  // The load follows the upload, so the header shows both as one wait.
  const title = <CallHistoryHeader loading={loading || uploading} agentStatus={agentStatus} />;
  return [
    ...withSidebar(components, props, { actionlet: title }),
    <Calls key="calls" callHistory={callHistory} options={options} masterStore={masterStore} />,
  ];
};
