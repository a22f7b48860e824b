/*
 * Draws one ticket as a button that hands the whole ticket to `onOpen`. Customer, assignee and
 * status tag are left out when they are empty, while the id and the date element are drawn
 * regardless.
 */
import { memo } from 'preact/compat';
import type { SupportTicket } from '../../../context/events/ticket_entry';
import { formattedDate } from '../../dates';
import { useArrival } from '../../views/arrival';
import { classes } from '../../views/classes';
import { Progress } from './progress';

interface Props {
  ticket: SupportTicket;
  /** Whether the list holds tickets of several customers. */
  withCustomer?: boolean;
  /**
   * `memo` compares props by identity, so a list that passes a new function on each render has its
   * rows drawn again.
   */
  onOpen: (ticket: SupportTicket) => void;
}

/** A ticket in a list. */
export const TicketRow = memo(({ ticket, withCustomer = false, onOpen }: Props) => {
  const { id, status, complaint_date: date, summary, customer_name, assigned_employee } = ticket;
  return (
    <li class={classes('row', useArrival())}>
      <button type="button" class="row-text" onClick={() => onOpen(ticket)}>
        <span class="row-title">{`${id}: ${summary ?? ''}`}</span>
        {withCustomer && <span class="row-line caps">{customer_name}</span>}
        {assigned_employee && <span class="row-line">{`Assigned to: ${assigned_employee}`}</span>}
        <span class="row-split">
          <span class="row-line">
            <Progress>{ticket.complaint_status}</Progress>
          </span>
          {status && <StatusTag status={status} />}
          <time class="row-date">{formattedDate(date, 'DD/MM/YY')}</time>
        </span>
      </button>
    </li>
  );
});

/**
 * Keys match exactly: 'open' gets the class 'pending' and the text 'pdng', whereas 'Open' would be
 * 'neutral' and shown as it is.
 */
const COLORS: Readonly<Record<string, string>> = { open: 'pending', closed: 'approved' };

const StatusTag = ({ status }: { status: string }) => (
  <span class={`tag ${COLORS[status] ?? 'neutral'}`}>{status === 'open' ? 'pdng' : status}</span>
);
