import { ReceiptIndianRupee } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ExpenseAuditMonth } from '../../context/events/expenses';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { recordsIn } from '../../lib/values';
import { RowList } from '../../lib/views/row_list';
import { useRowSheet } from '../../lib/views/row_sheet';
import type { ExpensesState } from '../models/expenses';
import { AuditTrail } from './audit_trail';
import { ExpenseAudit } from './expense_audit';

const { auditLog: load } = events.expenses;

interface Props {
  lists: ExpensesState['lists'];
  /** That of the route. */
  subAction: string | undefined;
}

const monthOf = ({ month }: ExpenseAuditMonth) => month ?? '';

/** What became of the claims of the month that was chosen in their list. */
export function ExpenseAuditList({ lists: { auditLog, loading, failed }, subAction }: Props) {
  useEffect(() => BUS.trigger(load), []);
  const sheet = useRowSheet({ rows: auditLog, listRoute: '/expenses/audit', subAction, keyOf: monthOf });
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <RowList
          list={{ nextAvailable: false, loading, failed }}
          rows={auditLog}
          nextPage={load}
          reload={load}
          icon={ReceiptIndianRupee}
          empty="No audit available!"
        >
          {(month) => <ExpenseAudit key={month.month} audited={month} showTrail={sheet.open} />}
        </RowList>
      </main>
      {sheet.row && <AuditTrail steps={recordsIn(sheet.row.audit)} close={sheet.close} />}
    </>
  );
}
