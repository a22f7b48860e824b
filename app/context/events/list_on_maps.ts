import { event } from '../event';
import type { CustomerSummary, Place } from './arguments';

/** A customer of the list that the map shows. */
export interface MappedCustomer extends CustomerSummary {
  readonly cust_location?: string | null;
  /** Absent or empty while nobody knows where the customer is. */
  readonly location?: ServerLocation | null;
}

/** A point as the server sends it, its numbers sometimes as text. */
export type ServerLocation = { readonly lat?: string | number | null; readonly lng?: string | number | null };

export const listOnMaps = {
  withList: event<[customers: readonly MappedCustomer[]]>('app::listOnMaps::withList(list)'),
  initForEdit: event<[custId: string]>('app::listOnMaps::initForEdit(customerId|location)'),
  saveLocation: event<[location?: Place]>('app::listOnMaps::saveNewLocation(location)'),
  persistLocation: event('app::listOnMaps::persistLocation(none)'),
} as const;
