import { event } from '../event';
import type { Place } from './arguments';

/** A customer of the list that the map shows. */
export interface MappedCustomer {
  readonly cust_id: string;
  readonly cust_name?: string;
  readonly location?: { readonly lat: string | number; readonly lng: string | number } | null;
}

export const listOnMaps = {
  withList: event<[customers: readonly MappedCustomer[]]>('app::listOnMaps::withList(list)'),
  initForEdit: event<[custId: string]>('app::listOnMaps::initForEdit(customerId|location)'),
  saveLocation: event<[location?: Place]>('app::listOnMaps::saveNewLocation(location)'),
  persistLocation: event('app::listOnMaps::persistLocation(none)'),
} as const;
