import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ExpenseClaim } from '../../context/events/expenses';

/** Leads to the form in which a claim is edited, or a new one made. */
export function openClaim(claim: ExpenseClaim | null): void {
  BUS.trigger(events.expenses.init_take_action, claim);
  BUS.trigger(events.ui.route, '/expenses/action');
}
