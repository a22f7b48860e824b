import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { FeatureModel } from '../../context/feature_model';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { leadToList } from '../../mixins/lead_to_list';
import { Paginatable } from '../../mixins/paginatable';
import type { Saved } from '../../mixins/write';

export interface TicketsListState {
  /** What came from the server. */
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    tickets: readonly SupportTicket[] | null;
  };
}

const NO_TICKETS: TicketsListState = { expel: { ...NOTHING_LISTED, tickets: null } };

const Requests = Deferrable(FeatureModel<TicketsListState>, { cache: true });

/** The tickets that the server shows to the user. */
export class TicketsList extends GrowingList(Paginatable(Requests), 'tickets') {
  protected state = NO_TICKETS;
  override readonly searchPath = '/vantro/lumora_support_tickets.php';
  protected override readonly rowsField = 'tickets';

  fetch(): Promise<unknown> {
    return this.loadRows({});
  }
}

/** Leads to the list after it has changed. */
export function showList(bus: EventBus, saved: Saved): void {
  leadToList(bus, saved, events.ticketEntry.list, '/tickets/list');
}
