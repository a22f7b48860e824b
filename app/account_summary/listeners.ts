/*
 * Binds the account events to the model's methods and passes on their customer, page or year. A
 * summary event without a page stays without one, which the model takes as coming from a sheet.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { AccountSummary } from './models/account_summary';

const { accountSummary } = events;

export function AccountSummaryListeners(bus: EventBus, model: AccountSummary): void {
  bus.bind(accountSummary.updateCustData, (customer) => model.updateCustData(customer));
  bus.bind(accountSummary.summary, (page) => model.summary(page));
  bus.bind(accountSummary.updateFilter, (year) => model.updateFilter(year));
  bus.bind(accountSummary.abortService, () => model.abortService());
}
