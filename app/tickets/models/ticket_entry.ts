import type { EventBus } from '../../context/bus';
import { SelectedTicket } from './selected_ticket';
import { TicketAction } from './ticket_action';
import { TicketReopening } from './ticket_reopening';
import { TicketsList } from './tickets_list';

/** Support tickets: the user's list, the one that is shown, its reopening, and the form for a new one. */
export class TicketEntry {
  readonly list: TicketsList;
  readonly selected: SelectedTicket;
  readonly reopening: TicketReopening;
  readonly action: TicketAction;

  constructor(bus: EventBus) {
    this.list = new TicketsList(bus);
    this.selected = new SelectedTicket(bus);
    this.reopening = new TicketReopening(bus, this.selected);
    this.action = new TicketAction(bus);
  }

  getState() {
    const { list, selected, reopening, action } = this;
    return {
      list: list.getState(),
      selected: selected.getState(),
      reopening: reopening.getState(),
      action: action.getState(),
    };
  }
}
