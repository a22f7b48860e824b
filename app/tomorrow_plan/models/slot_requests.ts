import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { CANCELED, type Outcome, refusalText, UPDATE_REQUIRED } from '../../lib/outcome';
import { request } from '../../lib/request';
import { textOf } from '../../lib/state_machine/accepted_form';
import type { SubmissionAnswer } from '../../lib/state_machine/form_options';
import { pageInView } from '../../lib/state_machine/page_in_view';
import { submissionAnswer } from '../../lib/state_machine/submission_steps';
import { presentUser } from '../../mixins/deferrable';
import { router } from '../../routes';
import type { Slot } from './plan_records';

const REQUESTS = 'tomorrow_plan/joint_notifications';

/** What is done to a slot or a colleague's request without a form. */
export class SlotRequests {
  /** The slots that wait for an answer. */
  private busy = new Set<string>();

  constructor(
    private readonly bus: EventBus,
    private readonly setLoading: (loading: boolean) => void,
  ) {}

  /** Takes a slot out of the plan, or with a purpose rejects a colleague's request. */
  async remove({ id }: Slot, purpose?: 'joint_activity'): Promise<void> {
    const isPageOpen = pageInView();
    const answer = await this.send(id, () =>
      request('/vantro/remove_task.php', { query: { plan_id: id, purpose }, writesFor: 'tomorrow_plan' }),
    );
    if (!answer) return;
    if (!answer.ok) {
      // The write block and the prompt for an update speak for themselves.
      if (answer.reason === CANCELED || answer.status === UPDATE_REQUIRED) return;
      this.bus.trigger(events.ui.alert, 'Problem in removing task', 'Info');
      return;
    }
    this.bus.trigger(
      events.ui.alert,
      textOf(answer.value.message) || 'Removed successfully',
      'Success',
      () => {
        if (purpose === 'joint_activity') this.showRequests(isPageOpen());
        else this.bus.trigger(events.tomorrowPlan.init);
      },
    );
  }

  /** Records what became of a slot. */
  async confirm({ id }: Slot, status: string): Promise<void> {
    const json = { plan_id: id, purpose: 'tomorrow_plan', status };
    const answer = await this.send(id, () =>
      request('/vantro/reminder_next_action_submit.php', { method: 'POST', json }),
    );
    if (!answer) return;
    if (!answer.ok) return this.bus.trigger(events.ui.alert, refusalText(answer), 'Info');
    const message = textOf(answer.value.message) || 'Task status updated successfully';
    this.bus.trigger(events.ui.alert, message, 'Info', () => this.bus.trigger(events.tomorrowPlan.viewPlan));
  }

  reset(): void {
    this.busy = new Set();
    this.setLoading(false);
  }

  /** Gives nothing when the slot has a request on its way already, or when another user has signed in. */
  private async send(
    id: string,
    ask: () => Promise<Outcome<unknown>>,
  ): Promise<Outcome<SubmissionAnswer> | undefined> {
    if (this.busy.has(id)) return undefined;
    const isStillUser = presentUser();
    this.busy.add(id);
    this.setLoading(true);
    const answer = await ask();
    if (!isStillUser()) return undefined;
    this.busy.delete(id);
    this.setLoading(this.busy.size > 0);
    return submissionAnswer(answer);
  }

  /** The requests without the one that was rejected, unless the user has gone elsewhere. */
  private showRequests(isPageOpen: boolean): void {
    if (router.getRoute().join('/') === REQUESTS) this.bus.trigger(events.tomorrowPlan.jointActivities);
    else if (isPageOpen) this.bus.trigger(events.ui.route, REQUESTS, true);
  }
}
