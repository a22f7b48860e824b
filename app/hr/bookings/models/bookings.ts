/*
 * Builds the booking models on one bus and joins their states into a single object. The cards
 * model must exist before the action model, which reads the user's own details from it. The action
 * model also gets a callback that reloads the others.
 */
import type { EventBus } from '../../../context/bus';
import { BookingAction } from './booking_action';
import { BookingCards } from './booking_cards';
import { BookingDetail } from './booking_detail';
import { BookingsList } from './bookings_list';

/** Journeys and rooms that employees ask for. */
export class Bookings {
  readonly cards: BookingCards;
  readonly items: BookingsList;
  readonly detail: BookingDetail;
  readonly action: BookingAction;

  constructor(bus: EventBus) {
    this.cards = new BookingCards(bus);
    this.items = new BookingsList(bus);
    this.detail = new BookingDetail(bus);
    this.action = new BookingAction(bus, this.cards, () => this.refresh());
  }

  getState() {
    return {
      cards: this.cards.getState(),
      items: this.items.getState().expel,
      detail: this.detail.getState(),
      action: this.action.getState(),
    };
  }

  /**
   * The loads run side by side without being awaited. The list asks for nothing while no card is
   * selected.
   */
  private refresh(): void {
    const { requestId } = this.detail.getState();
    this.cards.getBookings();
    this.items.fetch();
    if (requestId) this.detail.getDetails(requestId);
  }
}
