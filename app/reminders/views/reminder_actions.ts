import { FileText, Headset, type LucideIcon, MapPin, Navigation, Pencil, Wallet } from 'lucide-preact';
import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { ReminderRow } from '../models/reminder_state';

/** A reminder or approval on its way to another feature, which leads back to its list. */
export type HandedOver = ReminderRow & { readonly origin: string };

interface CustomerAction {
  /** What the user needs a right for. */
  feature: string;
  access?: string;
  icon: LucideIcon;
  text: string;
  /** `list` is the event that loads the list again. */
  open: (record: HandedOver, list: EventName) => void;
}

const goTo = (route: string) => BUS.trigger(events.ui.route, route);

/** What can be done about a reminder's customer, in the order in which the sheet offers it. */
export const CUSTOMER_ACTIONS: readonly CustomerAction[] = [
  { feature: 'account_summary', access: 'read', icon: Wallet, text: 'Accounts', open: showAccounts },
  { feature: 'customers', icon: Pencil, text: 'Edit', open: editCustomer },
  {
    feature: 'customers',
    icon: MapPin,
    text: 'Locate',
    open: ({ cust_id }) => goTo(`/maps/edit/${encodeURIComponent(cust_id)}`),
  },
  { feature: 'partners_orders', icon: Navigation, text: 'Partner Order', open: orderForPartner },
  { feature: 'quotations', icon: FileText, text: 'Quotation', open: quote },
  { feature: 'supports', icon: Headset, text: 'Support', open: raiseSupport },
];

/** The accounts show themselves once they have loaded. */
function showAccounts(record: HandedOver): void {
  BUS.trigger(events.accountSummary.updateCustData, record);
  BUS.trigger(events.accountSummary.summary);
}

function editCustomer(record: HandedOver, list: EventName): void {
  BUS.trigger(events.customers.bypass_to_take_action, { ...record, replayEvent: list, args: [] });
  BUS.trigger(events.customers.edit.init, record.cust_id);
  goTo('/customers/edit');
}

function orderForPartner(record: HandedOver): void {
  BUS.trigger(events.partners.initOrdersForm, record);
  goTo('/partners/action');
}

function quote(record: HandedOver): void {
  BUS.trigger(events.quotations.initTakeAction, record, 'new');
  goTo('/quotations/action');
}

function raiseSupport(record: HandedOver): void {
  BUS.trigger(events.reminders.supports.bypass_to_take_action, record);
  BUS.trigger(events.reminders.supports.new.init_take_action, record.cust_id);
  goTo('/reminders/supports/new');
}
