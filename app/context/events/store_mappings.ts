import type { DetailContact } from '../../lib/customers/detail_groups';
import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** An order that isn't mapped to its stores yet. */
export interface StoreMappingItem {
  readonly id: string;
  readonly cust_id: string;
  readonly cust_name?: string | null;
  readonly order_no?: string | null;
  readonly order_date?: string | null;
  readonly order_amt?: string | number | null;
  /** What waits for it: "1" the product delivery, "2" the incentive, "3" both. */
  readonly mapping_type?: string | null;
  readonly can_take_action?: unknown;
  readonly customer_contacts?: readonly DetailContact[] | null;
}

export const storeMappings = {
  list: event('app::storeMappings::list'),
  listMore: event('app::storeMappings::listMore'),
  setDropdownOpen: silent('app::storeMappings::setDropdownOpen'),
  initTakeAction: event<[item: StoreMappingItem]>('app::storeMappings::initTakeAction'),
  takeAction: event('app::storeMappings::takeAction'),
  autoSave: event<FieldEdit>('app::storeMappings::autoSave'),
  flushCache: event('app::storeMappings::flushCache'),
  refresh: event('app::storeMappings::refresh'),
  asyncParams: event<OptionsRequest>('app::storeMappings::asyncParams'),
} as const;
