/*
 * Ties the booking events to the four parts of the model: cards, list, details and the step being
 * taken. Each handler only passes its values on, so the rules stay in the models.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { Employee } from '../../lib/forms/passengers/passengers';
import { FormListeners } from '../../lib/state_machine/form_listeners';
import type { Bookings } from './models/bookings';

const { bookings } = events.hr;

export function BookingsListeners(bus: EventBus, { cards, items, detail, action }: Bookings): void {
  bus.bind(bookings.cards, () => cards.getBookings());
  bus.bind(bookings.selectedCard, (card) => items.updateSelectedCard(card));
  bus.bind(bookings.list, () => items.fetch());
  bus.bind(bookings.listMore, () => items.moreRows());
  bus.bind(bookings.getDetails, (requestId) => detail.getDetails(requestId));

  // Lines of passengers are edited on the form directly, while saving, searching and loading
  // details go through `action`.
  const { form } = action;
  FormListeners(bus, { asyncParams: bookings.asyncParams }, form);
  bus.bind(bookings.addNew, (purpose, requestId) => action.init(purpose, requestId));
  // The rest parameters pass on whatever the event carries, so a further value needs no change
  // here.
  bus.bind(bookings.autoSave, (...edit) => action.autoSave(...edit));
  bus.bind(bookings.takeAction, () => action.takeAction());
  bus.bind(bookings.addPassengers, () => form.addPassengers());
  bus.bind(bookings.updatePassengers, (...edit) => form.updatePassengers(...edit));
  bus.bind(bookings.deletePassengers, (lineIndex) => form.deletePassengers(lineIndex));
  bus.bind(bookings.getEmpPartner, (name, callback) => action.getEmpPartner(name, callback));
  // The line number is left out on purpose of the call: lines can move before the answer comes,
  // and the employee does not.
  bus.bind(bookings.fetchProofDetails, (_, employee) =>
    action.fetchProofDetails(employee as Employee | null),
  );
}
