/*
 * Passes a picked customer, reminder or activity to another feature through bus events, then
 * routes to the screen that deals with it. The data goes first, then the id that starts the form
 * where there is one, and the route last, all within one call. Showing the accounts triggers no
 * route from here, and locating a customer needs nothing but the route. Where a way back is given,
 * it is written last into a copy of the row, so it replaces a `wayBack` already there and leaves
 * the caller's object unchanged.
 */
import { BUS, type EventName } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CustomerSummary, WayBack } from '../../../context/events/arguments';
import type { Activity } from '../../../context/events/pd_activities';
import { router } from '../../../routes';
import type { ReminderRow } from '../reminder_records';

/**
 * What other features do with a customer of a list. Those that lead to a form take the way back beside the customer: it
 * is the app's alone to say, and a row may come from anywhere.
 */

const goTo = (route: string) => BUS.trigger(events.ui.route, route);

/** The events by which a list hands a reminder or an approval to its take-action form. */
export interface TakeActionEvents {
  readonly bypass_to_take_action: EventName<[reminder: ReminderRow]>;
  readonly init_take_action: EventName<[id: string, approvalType?: string, custId?: string]>;
}

export function takeAction(
  reminder: ReminderRow,
  eventRoot: TakeActionEvents,
  formRoute: string,
  wayBack: WayBack,
): void {
  const { id, approval_type: approvalType, cust_id: custId } = reminder;
  // Quotation approvals leave here, so `eventRoot`, `formRoute` and the given `wayBack` play no
  // part for them.
  if (approvalType === 'quotation_approval') {
    approveQuotation(reminder);
    return;
  }
  BUS.trigger(eventRoot.bypass_to_take_action, { ...reminder, wayBack });
  // Approval '7' of type 'leave' for 'C-1' sends all three values; a row with a missing or empty
  // type sends its id alone.
  if (approvalType) BUS.trigger(eventRoot.init_take_action, id, approvalType, custId);
  else BUS.trigger(eventRoot.init_take_action, id);
  goTo(formRoute);
}

function approveQuotation(approval: ReminderRow): void {
  // Read before `goTo` changes the route: the parts approvals, index and showMore give
  // '/approvals/index/showMore', so the way back leads to the open sheet and not just to its list.
  const origin = `/${router.getRoute().join('/')}`;
  BUS.trigger(events.quotations.initTakeAction, { ...approval, wayBack: { origin } }, 'approval');
  goTo('/quotations/action');
}

export function takeAdhocAction(customer: CustomerSummary, wayBack: WayBack): void {
  BUS.trigger(events.customers.bypass_to_take_action, { ...customer, wayBack });
  BUS.trigger(events.customers.init_take_action, customer.cust_id);
  goTo('/customers/action');
}

/** The accounts show themselves once they have loaded. */
export function showAccounts(customer: CustomerSummary, wayBack: WayBack): void {
  BUS.trigger(events.accountSummary.updateCustData, { ...customer, wayBack });
  BUS.trigger(events.accountSummary.summary);
}

export function openActivity(activity: Activity): void {
  BUS.trigger(events.pdActivities.initTakeAction, activity);
  goTo('/pd_activities/index/action');
}

export function requestQuarn(customer: CustomerSummary): void {
  BUS.trigger(events.customers.quarn.initTakeAction, customer);
  goTo('/customers/quarn_action');
}

export function editCustomer(customer: CustomerSummary, wayBack: WayBack): void {
  BUS.trigger(events.customers.bypass_to_take_action, { ...customer, wayBack });
  // The ad hoc action hands over its customer by the same first event; this second one makes it an
  // edit.
  BUS.trigger(events.customers.edit.init, customer.cust_id);
  goTo('/customers/edit');
}

/**
 * Encoding keeps the id a single part of the route: 'A/1' becomes 'A%2F1'.
 */
export const locateCustomer = ({ cust_id }: CustomerSummary): void =>
  goTo(`/maps/edit/${encodeURIComponent(cust_id)}`);

export function orderForPartner(customer: CustomerSummary, wayBack: WayBack): void {
  BUS.trigger(events.partners.initOrdersForm, { ...customer, wayBack });
  goTo('/partners/action');
}

export function quote(customer: CustomerSummary, wayBack: WayBack): void {
  BUS.trigger(events.quotations.initTakeAction, { ...customer, wayBack }, 'new');
  goTo('/quotations/action');
}

export function raiseSupport(customer: CustomerSummary, wayBack?: WayBack): void {
  BUS.trigger(events.reminders.supports.bypass_to_take_action, { ...customer, wayBack });
  BUS.trigger(events.reminders.supports.new.init_take_action, customer.cust_id);
  goTo('/reminders/supports/new');
}
