/*
 * Shows one ticket with its facts, its comments and, once it is closed, a menu that leads to the
 * reopening page. The ticket comes from the selected state. When a ticketId is given, the
 * component first asks for that ticket over the bus, and the answer arrives through the same
 * state. A loader is shown while loading is set, and NoTicket when there is neither a ticket nor
 * loading.
 */
import { RotateCcw } from 'lucide-preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SupportTicket } from '../../context/events/ticket_entry';
import { Progress } from '../../lib/customers/views/progress';
import { formattedDate } from '../../lib/dates';
import { decodeHTMLEntity } from '../../lib/values';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { Loader } from '../../lib/views/loader';
import { Pair } from '../../lib/views/pair';
import { MenuItem, PopupMenu } from '../../lib/views/popup_menu';
import { RichText } from '../../lib/views/rich_text';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { gotoUrl } from '../../routes';
import type { SelectedTicketState } from '../models/selected_ticket';
import { NoTicket } from './no_ticket';
import { TicketTimeline } from './ticket_timeline';

interface Props {
  selected: SelectedTicketState;
  /** Of a ticket that a notification is about, which is loaded first. */
  ticketId?: string;
}

/** All that is known of a ticket. */
export function TicketDetail({ selected: { expel, loading }, ticketId }: Props) {
  // The first render may have neither ticket nor loading and so yield NoTicket. A layout effect
  // asks for the ticket before the browser paints, and asks again when ticketId changes.
  useLayoutEffect(() => {
    if (ticketId) BUS.trigger(events.ticketEntry.ticketDetail, ticketId);
  }, [ticketId]);
  const { selectedTicket: ticket } = expel;
  // With a ticketId the hook gets no subject, as the effect above loads that ticket. Otherwise the
  // callback selects again the ticket that the hook hands it.
  useRecordOfPage({ subject: ticketId ? null : ticket }, (before) =>
    BUS.trigger(events.ticketEntry.updateSelected, before),
  );
  if (!ticket && !loading) return <NoTicket />;
  return (
    <>
      <TicketDetailHeader isClosed={ticket?.status === 'closed'} />
      <main class="page cards">
        {ticket && <Facts ticket={ticket} />}
        {ticket && <TicketTimeline ticket={ticket} />}
      </main>
      {loading && <Loader />}
    </>
  );
}

/**
 * While the ticket is still loading, isClosed is false, so the menu appears only once a closed
 * ticket is there.
 */
const TicketDetailHeader = ({ isClosed }: { isClosed: boolean }) => (
  <Bar start={<BackIcon />}>
    <BarTitle>Ticket</BarTitle>
    {isClosed && (
      <PopupMenu>
        <MenuItem icon={RotateCcw} onClick={gotoUrl('/tickets/reopen')}>
          Reopen
        </MenuItem>
      </PopupMenu>
    )}
  </Bar>
);

const Facts = ({ ticket }: { ticket: SupportTicket }) => (
  <section class="card">
    <dl class="card-body card-lead">
      <Pair label="Support Id">{ticket.id}</Pair>
      <Pair label="Product">{ticket.product}</Pair>
      <Pair label="Customer">{ticket.customer_name}</Pair>
      <Pair label="Summary">{ticket.summary}</Pair>
      <Pair label="Description" under>
        <RichText markup={decodeHTMLEntity(ticket.description)} />
      </Pair>
      <Pair label="Assigned Employee">{ticket.assigned_employee}</Pair>
      <Pair label="Complaint Status">
        <Progress>{ticket.complaint_status}</Progress>
      </Pair>
      <Pair label="Complaint Date">{formattedDate(ticket.complaint_date, 'DD MMM, YYYY')}</Pair>
    </dl>
  </section>
);
