/*
 * Connects the ticket events to the models, which do the work and keep the state. It has to run
 * once for each bus, since a second run would bind the handlers again.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { TicketEntry } from './models/ticket_entry';
import { writeComments } from './models/ticket_reopening';

const { ticketEntry: tickets } = events;

export function TicketEntryListeners(bus: EventBus, model: TicketEntry): void {
  const { list, selected, reopening, action } = model;
  bus.bind(tickets.list, () => list.fetch());
  bus.bind(tickets.listMore, () => list.moreRows());
  bus.bind(tickets.flushCache, () => list._flushCache());
  bus.bind(tickets.updateSelected, (ticket) => selected.updateSelected(ticket));
  bus.bind(tickets.ticketDetail, (ticketId) => {
    // What is told of the ticket is newer than the list.
    list._flushCache();
    selected.ticketDetail(ticketId);
  });
  bus.bind(writeComments, (ticketId, comments) => reopening.writeComments(ticketId, comments));
  bus.bind(tickets.reOpen, (comments) => reopening.reOpen(comments));

  // These two go through `TicketAction`, which adds the id and what follows a success;
  // `FormListeners` is given the state machine directly.
  bus.bind(tickets.initTakeAction, () => action.init());
  bus.bind(tickets.takeAction, () => action.takeAction());
  FormListeners(bus, tickets, action.actionable);
}
