import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { FeatureModel } from '../../context/feature_model';
import { write } from '../../mixins/write';
import { showList } from './tickets_list';

interface ReopeningState {
  /** A ticket is being reopened. */
  loading: boolean;
}

/** Reopens closed tickets, one at a time. */
export class TicketReopening extends FeatureModel<ReopeningState> {
  protected state = { loading: false };

  /** The user may have chosen another ticket by the time that this one is open again. */
  async reOpen({ id }: SupportTicket, comments: string, isStillChosen: () => boolean): Promise<void> {
    if (this.state.loading) return;
    const saved = await write(this.bus, '/vantro/reminder_next_action_submit.php', {
      json: { comments, purpose: 'reopen', id },
      busy: (loading) => {
        this.replace({ loading });
        // Without an answer it may have arrived all the same.
        if (!loading) this.bus.trigger(events.ticketEntry.flushCache);
      },
      done: 'Ticket reopened successfully',
    });
    if (saved.ok) showList(this.bus, saved.value.wasLeft || !isStillChosen());
  }
}
