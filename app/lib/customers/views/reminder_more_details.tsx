import {
  FileText,
  Headset,
  type LucideIcon,
  MapPin,
  Navigation,
  Pencil,
  SquarePen,
  Wallet,
  Zap,
} from 'lucide-preact';
import type { EventName } from '../../../context/bus';
import { UserAuthorization } from '../../user_authorization';
import type { ReminderRow, ReminderTabKey } from '../reminder_records';
import { CustomerSheet } from './customer_sheet';
import {
  editCustomer,
  locateCustomer,
  orderForPartner,
  quote,
  raiseSupport,
  showAccounts,
  type TakeActionEvents,
  takeAction,
  takeAdhocAction,
} from './hand_over';

interface Props {
  /** The row that the sheet is about; without one there is no sheet. */
  data: ReminderRow | undefined;
  /** The feature that the user needs the right for to take action. */
  tab: ReminderTabKey | 'approvals';
  /** That of the list, which is also loaded again once a customer was edited. */
  eventRoot: TakeActionEvents & { readonly list: EventName };
  /** The list, to which the forms that open from here lead back. */
  indexRoute: string;
  /** The form that takes action on the row. */
  actionRoute: string;
  closeHandler: () => void;
  accountsLoading?: boolean;
}

/** The sheet about one reminder or approval: what it is, whom to call, and what can be done. */
export function ReminderMoreDetails(props: Props) {
  const { data, tab, eventRoot, indexRoute, actionRoute, closeHandler, accountsLoading } = props;
  if (!data) return null;
  const returning = { ...data, origin: indexRoute };
  const replaying = { ...returning, replayEvent: eventRoot.list, args: [] };
  const may = (feature: string, access = 'write') => UserAuthorization.authorized(feature, access);

  const offers: readonly [offered: boolean, LucideIcon, text: string, action: () => void][] = [
    [may(tab), SquarePen, 'Take Action', () => takeAction(returning, eventRoot, actionRoute)],
    [may('adhoc_action'), Zap, 'Adhoc Action', () => takeAdhocAction(returning)],
    [may('account_summary', 'read'), Wallet, 'Accounts', () => showAccounts(returning)],
    [may('customers'), Pencil, 'Edit', () => editCustomer(replaying)],
    [may('customers'), MapPin, 'Locate', () => locateCustomer(returning)],
    [may('partners_orders'), Navigation, 'Partner Order', () => orderForPartner(returning)],
    [may('quotations'), FileText, 'Quotation', () => quote(returning)],
    [may('supports'), Headset, 'Support', () => raiseSupport(returning)],
  ];
  return (
    <CustomerSheet
      customer={data}
      actions={offers.map(([offered, icon, text, action]) => ({ icon, text, action, hidden: !offered }))}
      closeHandler={closeHandler}
      accountsLoading={accountsLoading}
    />
  );
}
