import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { AgentStatusChange } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { request } from '../../lib/request';
import { textOf } from '../../lib/state_machine/accepted_form';
import { pageInView } from '../../lib/state_machine/page_in_view';
import { submissionAnswer } from '../../lib/state_machine/submission_steps';
import { presentUser } from '../../mixins/deferrable';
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
    const isSameUser = presentUser();
    const answer = await request<{ agent_status?: unknown } | null>(PATH);
    if (answer.ok && isSameUser()) this.replace({ agentStatus: textOf(answer.value?.agent_status) });
  }

  async updateAgentStatus(change: AgentStatusChange): Promise<void> {
    const isFormOpen = pageInView();
    const outcome = await this.writes.send(PATH, change);
    if (!outcome) return;
    const answer = submissionAnswer(outcome);
    if (!answer.ok) return this.writes.tellFailure(answer, 'Problem in updating status');
    const { message, agent_status } = answer.value;
    this.bus.trigger(events.ui.alert, textOf(message) || 'Status Updated successfully', 'Success', () => {
      this.replace({ agentStatus: textOf(agent_status) });
      if (isFormOpen()) router.back(1, '/call_history/index');
    });
  }

  reset(): void {
    this.replace({ agentStatus: null });
  }
}
