import { event } from '../event';

export const listOnMaps = {
  withList: event('app::listOnMaps::withList(list)'),
  initForEdit: event('app::listOnMaps::initForEdit(customerId|location)'),
  saveLocation: event('app::listOnMaps::saveNewLocation(location)'),
  persistLocation: event('app::listOnMaps::persistLocation(none)'),
} as const;
