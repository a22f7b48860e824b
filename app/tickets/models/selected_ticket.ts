import { castDraft } from 'immer';
import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { pageInView } from '../../mixins/page_in_view';
import { router } from '../../routes';

export interface SelectedTicketState {
  readonly expel: { selectedTicket: SupportTicket | null };
  loading: boolean;
}

const NO_TICKET: SelectedTicketState = { expel: { selectedTicket: null }, loading: false };
const NOT_FOUND = 'Could not find this ticket.';

/** The ticket that is shown: one of the list, or one that a notification is about. */
export class SelectedTicket extends Deferrable(FeatureModel<SelectedTicketState>) {
  protected state = NO_TICKET;
  override readonly path = '/vantro/lumora_support_tickets.php';

  updateSelected(ticket: SupportTicket): void {
    this.dropAnswers();
    this.replace({ expel: { selectedTicket: ticket }, loading: false });
  }

  /** Loads a ticket. If there is none to be had, the user returns to where it was asked for. */
  async ticketDetail(ticketId: string): Promise<void> {
    const isPageOpen = pageInView();
    this.dropAnswers();
    this.replace({ ...NO_TICKET, loading: true });
    const answer = await this.get<{ tickets?: unknown } | null>({ ticket_id: ticketId });
    if (isDropped(answer)) return;
    const [ticket = null] = answer.ok ? recordsIn<SupportTicket>(answer.value?.tickets) : [];
    this.update((state) => {
      state.loading = false;
      state.expel.selectedTicket = castDraft(ticket);
    });
    if (ticket) return;
    if (answer.ok) this.bus.trigger(events.ui.alert, NOT_FOUND, 'Info');
    if (isPageOpen()) router.back(1, '/tickets/list');
  }
}
