/*
 * Passes the map events on to the model with the argument they carry; persistLocation carries none
 * and saves the point that the model holds by then.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { ListOnMaps } from './models/list_on_maps';

export function ListOnMapsListeners(model: ListOnMaps, bus: EventBus): void {
  const { withList, initForEdit, saveLocation, persistLocation } = events.listOnMaps;
  bus.bind(withList, (customers) => model.initWithList(customers));
  bus.bind(initForEdit, (customerId) => model.initEdit(customerId));
  bus.bind(saveLocation, (place) => model.saveLocation(place));
  bus.bind(persistLocation, () => model.persistLocation());
}
