/*
 * Hands the events of expenses to the three parts of the model: the lists, the claim form and the
 * approval form. The forms have separate sets of events, so a change in one doesn't reach the
 * other.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Expenses } from './models/expenses';

const { expenses } = events;

export function ExpensesListeners(bus: EventBus, model: Expenses): void {
  const { lists, claim, approval } = model;
  bus.bind(expenses.list, () => lists.list());
  bus.bind(expenses.pagination.next, () => lists.moreRows());
  bus.bind(expenses.filter, (month, reload) => lists.updateFilter(month, reload));
  bus.bind(expenses.auditLog, () => lists.fetchAudit());
  bus.bind(expenses.fetchApprovals, () => lists.fetchApprovals());

  bus.bind(expenses.init_take_action, (record) => claim.initTakeAction(record));
  bus.bind(expenses.take_action, () => claim.takeAction());
  // The save may have begun before the user signed in again, so besides the list, a form opened
  // meanwhile with the claim's old values has to go.
  bus.bind(expenses.saved, (record) => {
    lists.renewClaims(record);
    claim.dropEarlier(record);
  });
  FormListeners(bus, expenses, claim.actionable);

  bus.bind(expenses.approvals.initTakeAction, (request) => approval.init(request));
  bus.bind(expenses.approvals.takeAction, () => approval.takeAction());
  FormListeners(bus, expenses.approvals, approval.actionable);
}
