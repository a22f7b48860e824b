import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { BookingsListeners } from './bookings/listeners';
import type { HR } from './models/hr';
import { PersonalDetailsListeners } from './personal_details/listeners';
import { PlacementsListeners } from './placements/listeners';

export function HRListeners(bus: EventBus, model: HR): void {
  bus.bind(events.login.switch_user, () => model.reset());

  BookingsListeners(bus, model.bookings);
  PersonalDetailsListeners(bus, model.personalDetails);
  PlacementsListeners(bus, model.placements);
}
