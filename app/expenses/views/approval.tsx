/*
 * Draws one row of the approvals list and leads from it to the form for the decision. The row
 * keeps no state of the request: all it shows comes from the record it is given, and a tap passes
 * that same record on over the bus. Since it is memoized, a changed request has to arrive as a new
 * object to be drawn again.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ExpenseApprovalRequest } from '../../context/events/expenses';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { rupees } from './amounts';
import { TYPES } from './expense_types';
import './approval.css';

/**
 * Any other status, or none, finds no entry here and leaves the strip without a colour class.
 */
const COLORS: Readonly<Record<string, string>> = { pending: 'p3', hold: 'p1' };

/** Somebody's claim that waits for the user's decision. A tap opens the form for it. */
export const Approval = memo(({ request }: { request: ExpenseApprovalRequest }) => {
  const { status, expense_type: type, emp_name, location, emp_exp, accounts_exp } = request;
  return (
    <li class={classes('row', useArrival())}>
      <span class={classes('strip', COLORS[status ?? ''])}>{status}</span>
      <button type="button" class="row-text" onClick={() => decide(request)}>
        <span class="row-split">
          <span class="row-title">{emp_name}</span>
          {type && TYPES[type] && <span class={`tag expense-type ${type}`}>{TYPES[type]}</span>}
        </span>
        <span class="row-line">{location}</span>
        <span class="row-line wrap">
          Submitted for claim:&nbsp;<span class="amount">{rupees(emp_exp)}</span>
        </span>
        <span class="row-line wrap">
          Received Bills for:&nbsp;<span class="amount">{rupees(accounts_exp)}</span>
        </span>
      </button>
    </li>
  );
});

/**
 * The form hears of the request before the route changes. The other way round, its page could be
 * drawn with nothing to decide on.
 */
function decide(request: ExpenseApprovalRequest): void {
  BUS.trigger(events.expenses.approvals.initTakeAction, request);
  BUS.trigger(events.ui.route, '/expenses/approval_action');
}
