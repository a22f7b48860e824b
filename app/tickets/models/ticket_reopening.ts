import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { FeatureModel } from '../../context/feature_model';
import { refusalText } from '../../lib/outcome';
import { request } from '../../lib/request';
import { textOf } from '../../lib/state_machine/accepted_form';
import { pageInView } from '../../lib/state_machine/page_in_view';
import { submissionAnswer } from '../../lib/state_machine/submission_steps';
import { presentUser } from '../../mixins/deferrable';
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
    const isSameUser = presentUser();
    const isPageOpen = pageInView();
    this.replace({ loading: true });
    const json = { comments, purpose: 'reopen', id };
    const answer = submissionAnswer(
      await request('/vantro/reminder_next_action_submit.php', { method: 'POST', json }),
    );
    if (!isSameUser()) return;
    this.replace({ loading: false });
    // Without an answer it may have arrived all the same.
    this.bus.trigger(events.ticketEntry.flushCache);
    if (!answer.ok) return this.bus.trigger(events.ui.alert, refusalText(answer), 'Info');
    const message = textOf(answer.value.message) || 'Ticket reopened successfully';
    this.bus.trigger(events.ui.alert, message, 'Info', () =>
      showList(this.bus, !isPageOpen() || !isStillChosen()),
    );
  }

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.replace({ loading: false });
  }
}
