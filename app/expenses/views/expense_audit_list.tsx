/*
 * Loads the audit when the screen opens, lists it by month, and shows the trail of a chosen month
 * in a sheet that belongs to a route. The month asked for is the filter that the list of claims
 * shares with it through the model.
 */
import { ReceiptIndianRupee } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { recordsIn } from '../../lib/values';
import { RowList } from '../../lib/views/row_list';
import type { ExpensesState } from '../models/expenses';
import { AuditTrail } from './audit_trail';
import { ExpenseAudit } from './expense_audit';

const { auditLog: load } = events.expenses;

interface Props {
  lists: ExpensesState['lists'];
  /** That of the route. */
  subAction: string | undefined;
}

/** What became of the claims of the month that was chosen in their list. */
export function ExpenseAuditList({ lists: { auditLog, loading, failed }, subAction }: Props) {
  // The model sets the audit to null before it asks, so rows of a month chosen earlier don't stay
  // in sight during loading.
  useEffect(() => BUS.trigger(load), []);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={{ nextAvailable: false, loading, failed }}
        rows={auditLog}
        nextPage={load}
        reload={load}
        icon={ReceiptIndianRupee}
        empty="No audit available!"
        sheet={{
          route: '/expenses/audit',
          subAction,
          // The trail is drawn from the chosen record itself, without another request.
          draw: ({ audit }, close) => <AuditTrail steps={recordsIn(audit)} close={close} />,
        }}
      >
        {(month, open) => <ExpenseAudit key={month.month ?? ''} audited={month} showTrail={open} />}
      </RowList>
    </main>
  );
}
