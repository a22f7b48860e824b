import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ExpenseClaim } from '../../context/events/expenses';

const { bypass_to_take_action: choose, init_take_action: open } = events.expenses;

/** Has the form loaded in which a claim is edited, or a new one made. */
export function loadClaimForm(claim: ExpenseClaim | null): void {
  BUS.trigger(choose, claim);
  if (claim) BUS.trigger(open, claim.id, 'edit');
  else BUS.trigger(open);
}

export function openClaim(claim: ExpenseClaim | null): void {
  loadClaimForm(claim);
  BUS.trigger(events.ui.route, '/expenses/action');
}
