/*
 * Shows the list of tickets, with buttons for raising a new one and for refreshing. Nothing is
 * fetched here: the views raise events on the bus, and the rows come back through the list state.
 * RowList is handed the events for the next page and for a reload.
 */
import { CirclePlus, RefreshCw, Ticket } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { TicketRow } from '../../lib/customers/views/ticket_row';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { RowList } from '../../lib/views/row_list';
import { gotoUrl } from '../../routes';
import type { TicketsListState } from '../models/tickets_list';

const { list: load, listMore, flushCache, updateSelected } = events.ticketEntry;

/** The title of the list, which stands in the bar of the side menu. */
export const TicketListHeader = () => (
  <>
    <BarTitle>Tickets</BarTitle>
    <BarIcon
      label="New ticket"
      icon={CirclePlus}
      data-ga-category="tickets"
      data-ga-action="/create"
      onClick={gotoUrl('/tickets/action')}
    />
    <BarIcon
      label="Refresh"
      icon={RefreshCw}
      data-ga-category="tickets"
      data-ga-action="/refresh"
      onClick={refresh}
    />
  </>
);

/** The tickets that the user may see. */
export function Tickets({ list: { expel } }: { list: TicketsListState }) {
  // Raised each time the page is mounted; within the same clock hour the model answers from what
  // it has, without a query.
  useEffect(() => BUS.trigger(load), []);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={expel}
        rows={expel.tickets}
        nextPage={listMore}
        reload={load}
        empty="No Support tickets yet!"
        icon={Ticket}
      >
        {(ticket) => <TicketRow key={ticket.id} ticket={ticket} withCustomer onOpen={showTicket} />}
      </RowList>
    </main>
  );
}

/**
 * The flush has to come first, since a load on its own would be met by the list already held.
 */
function refresh(): void {
  BUS.trigger(flushCache);
  BUS.trigger(load);
}

/**
 * The ticket is selected before the route changes, because the detail page shows what is selected
 * and would otherwise find none, or the previous one.
 */
function showTicket(ticket: SupportTicket): void {
  BUS.trigger(updateSelected, ticket);
  BUS.trigger(events.ui.route, '/tickets/detail');
}
