import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';
import { router } from '../../routes';
import type { Slot } from './plan_records';

const REQUESTS = 'tomorrow_plan/joint_notifications';

/** What is done to a slot or a colleague's request without a form. */
export class SlotRequests {
  private readonly outgoing: Outgoing;

  constructor(
    private readonly bus: EventBus,
    setLoading: (loading: boolean) => void,
  ) {
    this.outgoing = new Outgoing((slots) => setLoading(slots.length > 0));
  }

  /** Takes a slot out of the plan, or with a purpose rejects a colleague's request. */
  async remove({ id }: Slot, purpose?: 'joint_activity'): Promise<void> {
    const saved = await write(this.bus, '/vantro/remove_task.php', {
      about: this.outgoing.record(() => id),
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
    const saved = await write(this.bus, '/vantro/reminder_next_action_submit.php', {
      about: this.outgoing.record(() => id),
      json: { plan_id: id, purpose: 'tomorrow_plan', status },
      done: 'Task status updated successfully',
    });
    if (saved.ok) this.bus.trigger(events.tomorrowPlan.viewPlan);
  }

  /** The requests without the one that was rejected, unless the user has gone elsewhere. */
  private showRequests(isPageOpen: boolean): void {
    if (router.getRoute().join('/') === REQUESTS) this.bus.trigger(events.tomorrowPlan.jointActivities);
    else if (isPageOpen) this.bus.trigger(events.ui.route, REQUESTS, true);
  }
}
