import type { EventBus } from '../../context/bus';
import type { AgentStatusChange } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { request } from '../../lib/request';
import { textOf } from '../../mixins/write';
import { router } from '../../routes';
import type { CallWrites } from './call_writes';

export interface AgentState {
  /** In the server's words, of which "online" is one. Null until it is known. */
  readonly agentStatus: string | null;
}

const PATH = '/vantro/cloud_call_agent_status.php';

/** Whether the cloud service passes calls to the user, who is an agent of it. */
export class AgentStatus extends FeatureModel<AgentState> {
  protected state: AgentState = { agentStatus: null };

  constructor(
    bus: EventBus,
    private readonly writes: CallWrites,
  ) {
    super(bus);
  }

  /** Without an answer the page shows no status, and asks again the next time. That is nothing to tell. */
  async cloudCallAgentStatus(): Promise<void> {
    if (this.state.agentStatus !== null) return;
    const answer = await request<{ agent_status?: unknown } | null>(PATH);
    if (answer.ok) this.replace({ agentStatus: textOf(answer.value?.agent_status) });
  }

  async updateAgentStatus(change: AgentStatusChange): Promise<void> {
    const saved = await this.writes.send(PATH, {
      json: change,
      done: 'Status Updated successfully',
      undone: 'Problem in updating status',
    });
    if (!saved.ok) return;
    const { answer, wasLeft } = saved.value;
    this.replace({ agentStatus: textOf(answer.agent_status) });
    if (!wasLeft) router.back(1, '/call_history/index');
  }
}
