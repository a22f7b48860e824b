import { Ticket } from 'lucide-preact';
import { NoRecord } from '../../lib/views/no_record';

/** Stands in place of a page about a ticket when none has been chosen. */
export const NoTicket = () => (
  <NoRecord title="Ticket" icon={Ticket} missing="ticket" listAddress="/tickets/list" />
);
