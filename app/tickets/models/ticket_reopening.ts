import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';
import type { SelectedTicket } from './selected_ticket';
import { showList } from './tickets_list';

interface ReopeningState {
  /** The ids of the tickets that are being reopened. */
  readonly loading: readonly unknown[];
}

/** Reopens closed tickets. */
export class TicketReopening extends FeatureModel<ReopeningState> {
  protected state: ReopeningState = { loading: [] };
  private readonly outgoing = new Outgoing((loading) => this.replace({ loading }));

  constructor(
    bus: EventBus,
    private readonly selected: SelectedTicket,
  ) {
    super(bus);
  }

  async reOpen(comments: string): Promise<void> {
    const chosen = () => this.selected.getState().expel.selectedTicket?.id;
    const id = chosen();
    if (id === undefined) return;
    const saved = await write(this.bus, '/vantro/reminder_next_action_submit.php', {
      about: this.outgoing.record(chosen),
      json: { comments, purpose: 'reopen', id },
      // What the list says may be wrong from now on, even if no answer comes.
      busy: () => this.bus.trigger(events.ticketEntry.flushCache),
      done: 'Ticket reopened successfully',
    });
    if (saved.ok) showList(this.bus, saved.value.wasLeft);
  }
}
