/*
 * Chooses the ticket page for the action in the address and appends it to the components it is
 * given. Data comes from `props.ticketEntry`; nothing is loaded here.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { TicketDetail } from './views/ticket_detail';
import { TicketForm } from './views/ticket_form';
import { TicketReopen } from './views/ticket_reopen';
import { TicketListHeader, Tickets } from './views/tickets';

export const TicketsView: PageFunction<'ticketEntry'> = (components, props) => {
  const { action, id } = props.options;
  // Renamed, because `action` is already the name of the page.
  const { list, selected, reopening, action: form } = props.ticketEntry;
  switch (action) {
    case 'list':
      return [
        ...withSidebar(components, props, {
          actionlet: <TicketListHeader />,
          count: list.expel.totalCount,
          showCount: true,
        }),
        <Tickets key="list" list={list} />,
      ];
    case 'detail':
      return [...components, <TicketDetail key="detail" selected={selected} />];
    // Only here does the page get an id: a notification names a ticket that is not yet selected.
    case 'notification_detail':
      return [...components, <TicketDetail key="notified" selected={selected} ticketId={String(id ?? '')} />];
    case 'reopen':
      return [
        ...components,
        <TicketReopen key="reopen" ticket={selected.expel.selectedTicket} reopening={reopening} />,
      ];
    // Any other action, or none, leads to the form for a new ticket.
    default:
      return [...components, <TicketForm key="form" form={form.digest} masterStore={props.masterStore} />];
  }
};
