import { FileText, Headset, type LucideIcon, MapPin, Navigation, Pencil, Wallet, Zap } from 'lucide-preact';
import type { CustomerSummary, WayBack } from '../../../context/events/arguments';
import { UserAuthorization } from '../../user_authorization';
import type { SheetAction } from '../../views/more_details';
import {
  editCustomer,
  locateCustomer,
  orderForPartner,
  quote,
  raiseSupport,
  showAccounts,
  takeAdhocAction,
} from './hand_over';

/** What a sheet lets the user do about a customer, if it is offered to them. */
export type Offer = readonly [
  offered: boolean | undefined,
  icon: LucideIcon,
  text: string,
  action: () => void,
];

export const may = (feature: string, access = 'write'): boolean =>
  UserAuthorization.authorized(feature, access);

/** What the sheets of all lists begin with, after the list's own action. */
export const firstOffers = (customer: CustomerSummary, wayBack: WayBack): Offer[] => [
  [may('adhoc_action'), Zap, 'Adhoc Action', () => takeAdhocAction(customer, wayBack)],
  [may('account_summary', 'read'), Wallet, 'Accounts', () => showAccounts(customer, wayBack)],
];

/** What they end with. */
export const lastOffers = (
  customer: CustomerSummary,
  wayBack: WayBack,
  wayBackFromEdit = wayBack,
): Offer[] => [
  [may('customers'), Pencil, 'Edit', () => editCustomer(customer, wayBackFromEdit)],
  [may('customers'), MapPin, 'Locate', () => locateCustomer(customer)],
  [may('partners_orders'), Navigation, 'Partner Order', () => orderForPartner(customer, wayBack)],
  [may('quotations'), FileText, 'Quotation', () => quote(customer, wayBack)],
  [may('supports'), Headset, 'Support', () => raiseSupport(customer, wayBack)],
];

/** The first one stays the sheet's main action, even where it is hidden. */
export const actionsOf = (offers: readonly Offer[]): SheetAction[] =>
  offers.map(([offered, icon, text, action]) => ({ icon, text, action, hidden: !offered }));

/** Whichever the user may take first is the sheet's main action. */
export const offeredActionsOf = (offers: readonly Offer[]): SheetAction[] =>
  actionsOf(offers).filter(({ hidden }) => !hidden);
