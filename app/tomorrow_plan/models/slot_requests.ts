import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { failed, type Outcome, SUPERSEDED } from '../../lib/outcome';
import { type Saved, type WriteOptions, write } from '../../mixins/write';
import { router } from '../../routes';
import type { Slot } from './plan_records';

const REQUESTS = 'tomorrow_plan/joint_notifications';

/** What is done to a slot or a colleague's request without a form. */
export class SlotRequests {
  /** The slots that wait for an answer. */
  private readonly busy = new Set<string>();

  constructor(
    private readonly bus: EventBus,
    private readonly setLoading: (loading: boolean) => void,
  ) {}

  /** Takes a slot out of the plan, or with a purpose rejects a colleague's request. */
  async remove({ id }: Slot, purpose?: 'joint_activity'): Promise<void> {
    const saved = await this.send(id, '/vantro/remove_task.php', {
      query: { plan_id: id, purpose },
      writesFor: 'tomorrow_plan',
      done: 'Removed successfully',
      undone: () => 'Problem in removing task',
      titles: { done: 'Success' },
    });
    if (!saved.ok) return;
    if (purpose === 'joint_activity') this.showRequests(!saved.value.wasLeft);
    else this.bus.trigger(events.tomorrowPlan.init);
  }

  /** Records what became of a slot. */
  async confirm({ id }: Slot, status: string): Promise<void> {
    const saved = await this.send(id, '/vantro/reminder_next_action_submit.php', {
      json: { plan_id: id, purpose: 'tomorrow_plan', status },
      done: 'Task status updated successfully',
    });
    if (saved.ok) this.bus.trigger(events.tomorrowPlan.viewPlan);
  }

  /** Does nothing when the slot has a request on its way already. */
  private async send(id: string, path: string, options: WriteOptions): Promise<Outcome<Saved>> {
    if (this.busy.has(id)) return failed(SUPERSEDED);
    const busy = (isBusy: boolean) => {
      if (isBusy) this.busy.add(id);
      else this.busy.delete(id);
      this.setLoading(this.busy.size > 0);
    };
    return write(this.bus, path, { ...options, busy });
  }

  /** The requests without the one that was rejected, unless the user has gone elsewhere. */
  private showRequests(isPageOpen: boolean): void {
    if (router.getRoute().join('/') === REQUESTS) this.bus.trigger(events.tomorrowPlan.jointActivities);
    else if (isPageOpen) this.bus.trigger(events.ui.route, REQUESTS, true);
  }
}
