/*
 * Fills the shared history page with a customer's support tickets by handing it their state, the
 * events to trigger and a way to draw one row. HistoryRows does the loading and paging; opening a
 * ticket selects it and then moves on to its activities.
 */
import { Ticket } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { TicketRow } from '../../lib/customers/views/ticket_row';
import type { HistoryState } from '../models/history_list';
import { HistoryRows } from './history_rows';

const { updateCustomer, supportFetch, supportFetchMore, updateSelected } = events.customer_history.support;

/** The support tickets of a customer. */
export const CustomerTickets = ({ support }: { support: HistoryState<SupportTicket> }) => (
  <HistoryRows
    history={support}
    choose={updateCustomer}
    load={supportFetch}
    nextPage={supportFetchMore}
    empty="No Support tickets yet!"
    icon={Ticket}
  >
    {(ticket) => <TicketRow key={ticket.id} ticket={ticket} onOpen={showActivities} />}
  </HistoryRows>
);

function showActivities(ticket: SupportTicket): void {
  // Selected before the route changes, because the activities page takes its ticket from the state
  // and not from the address.
  BUS.trigger(updateSelected, ticket);
  BUS.trigger(events.ui.route, '/customer_history/activities');
}
