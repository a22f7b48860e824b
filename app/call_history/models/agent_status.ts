import type { AgentStatusChange } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { request } from '../../lib/request';
import { textOf, write } from '../../mixins/write';
import { router } from '../../routes';

export interface AgentState {
  /** In the server's words, of which "online" is one. Null until it is known. */
  readonly agentStatus: string | null;
  /** The user's change of it is on its way. */
  readonly isUpdating: boolean;
}

const PATH = '/vantro/cloud_call_agent_status.php';

/** Whether the cloud service passes calls to the user, who is an agent of it. */
export class AgentStatus extends FeatureModel<AgentState> {
  protected state: AgentState = { agentStatus: null, isUpdating: false };

  /** Without an answer the page shows no status, and asks again the next time. That is nothing to tell. */
  async cloudCallAgentStatus(): Promise<void> {
    if (this.state.agentStatus !== null) return;
    const answer = await request<{ agent_status?: unknown } | null>(PATH);
    if (answer.ok) this.set({ agentStatus: textOf(answer.value?.agent_status) });
  }

  async updateAgentStatus(change: AgentStatusChange): Promise<void> {
    if (this.state.isUpdating) return;
    const saved = await write(this.bus, PATH, {
      json: change,
      busy: (isUpdating) => this.set({ isUpdating }),
      done: 'Status Updated successfully',
      undone: 'Problem in updating status',
      titles: { done: 'Success' },
    });
    if (!saved.ok) return;
    const { answer, wasLeft } = saved.value;
    this.set({ agentStatus: textOf(answer.agent_status) });
    if (!wasLeft) router.back(1, '/call_history/index');
  }
}
