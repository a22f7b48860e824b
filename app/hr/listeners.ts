/*
 * Ties the events of the HR pages to the models that answer them. Those of the hub are bound here,
 * while bookings, personal details and placements each bind their own.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { BookingsListeners } from './bookings/listeners';
import type { HR } from './models/hr';
import { PersonalDetailsListeners } from './personal_details/listeners';
import { PlacementsListeners } from './placements/listeners';

const { hr } = events;

export function HRListeners(bus: EventBus, model: HR): void {
  const { hub } = model;
  bus.bind(hr.teamPage.load, () => hub.fetchTeam());
  bus.bind(hr.teamPage.search, (text) => hub.search(text));
  // Unlike a load, this empties the cache first, so the server is asked even within the hour.
  bus.bind(hr.teamPage.refresh, () => hub.refreshTeam());
  bus.bind(hr.holidays.load, (yearId) => hub.fetchHolidays(yearId));
  bus.bind(hr.policies.fetch, () => hub.fetchPolicies());
  bus.bind(hr.policies.update, (policy) => hub.selectPolicy(policy));

  BookingsListeners(bus, model.bookings);
  PersonalDetailsListeners(bus, model.personalDetails);
  PlacementsListeners(bus, model.placements);
}
