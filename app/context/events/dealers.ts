import type { DetailContact } from '../../lib/customers/detail_groups';
import { event, silent } from '../event';
import type { DateWindow, FieldEdit, OptionsRequest } from './arguments';

/** Retail, and food and beverage. */
export type DealerTab = 'tessu' | 'palvane';

export interface DealerCard {
  readonly id: string;
  /** The headline, as a rule a figure. */
  readonly text: string | number;
  readonly summary?: string | null;
  readonly description?: string | null;
  readonly clickable?: unknown;
  /** "overview" for a card whose headline is the title of its lists. */
  readonly card_type?: string | null;
  readonly default_filter?: DateWindow | null;
}

/** A customer behind a dealer's card. */
export interface DealerCustomer {
  readonly id: string;
  readonly purpose: string;
  readonly cust_id: string;
  readonly cust_name?: string | null;
  readonly installed_date?: string | null;
  readonly cust_location?: string | null;
  readonly description?: string | null;
  readonly message?: string | null;
  /** "2" when a licence can be allocated. */
  readonly license_type?: string | null;
  readonly customer_contacts?: readonly DetailContact[] | null;
}

export const dealers = {
  cards: event('app::dealers::cards'),
  setLoading: event<[loading: boolean]>('app::dealers::setLoading'),
  toggleOptions: silent('app::dealers::toggleOptions'),
  flushCache: event('app::dealers::flushCache'),
  list: event('app::dealers::list'),
  listMore: event('app::dealers::listMore'),
  initTakeAction: event<[customer: DealerCustomer]>('app::dealers::initTakeAction'),
  licenseAction: event<[customer: DealerCustomer]>('app::dealers::licenseAction'),
  allocate: event('app::dealers::allocate'),
  autoSave: event<FieldEdit>('app::dealers::autoSave'),
  takeAction: event('app::dealers::takeAction'),
  updateData: event<[card: DealerCard]>('app::dealers::updateData'),
  detail: silent('app::dealers::detail'),
  setDropdownOpen: silent('app""dealers::setDropdownOpen'),
  customer_details: silent('app::dealers::customer_details(cust_id|key|offset)'),
  updateTab: event<[tab: DealerTab]>('app::dealers::updateTab'),
  filter: event<[days: DateWindow]>('app::dealers::filter'),
  asyncParams: event<OptionsRequest>('app::dealers::asyncParams'),
} as const;
