import type { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { includesId } from '../../lib/forms/choices';
import { noteDone } from '../../lib/state_machine/done_forms';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';
import type { SelectedTicket } from './selected_ticket';
import { showList } from './tickets_list';

export interface ReopeningState {
  /** The ids of the tickets that are being reopened. */
  readonly loading: readonly unknown[];
  /** Why tickets are to be reopened, by their ids. */
  readonly comments: Readonly<Record<string, string>>;
}

/** What the user writes about a ticket. It goes with its page, unless that is left before the server has taken it. */
export const writeComments = event<[ticketId: string, comments: string]>(
  'app::ticketEntry::writeComments(id|comments)',
);

/** Tells the reopening of a ticket from all other forms. */
export const reopeningOf = (ticketId: string): string => `reopen ${ticketId}`;

/** Reopens closed tickets. */
export class TicketReopening extends FeatureModel<ReopeningState> {
  protected state: ReopeningState = { loading: [], comments: {} };
  private readonly outgoing = new Outgoing((loading) => this.set({ loading }));

  constructor(
    bus: EventBus,
    private readonly selected: SelectedTicket,
  ) {
    super(bus);
  }

  /** What is on its way stays as it is. */
  writeComments(ticketId: string, comments: string): void {
    if (includesId(this.state.loading, ticketId)) return;
    // The ticket may have been closed once more.
    if (comments) noteDone(reopeningOf(ticketId), false);
    this.update((state) => {
      state.comments[ticketId] = comments;
    });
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
      isKept: () => true,
    });
    if (!saved.ok) return;
    this.writeComments(id, '');
    noteDone(reopeningOf(id), true);
    showList(this.bus, saved.value);
  }
}
