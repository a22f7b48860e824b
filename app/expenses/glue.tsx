/*
 * Chooses the expenses screen by the route's action. The approval list and its form are added
 * without the side menu, while the claims and the audit share a title bar in it. For an action it
 * doesn't know, it returns the given components unchanged.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { ApprovalForm } from './views/approval_form';
import { ExpenseApprovals } from './views/expense_approvals';
import { ExpenseAuditList } from './views/expense_audit_list';
import { ExpensesScreen } from './views/expenses_screen';
import { ExpensesTitleBar } from './views/expenses_title_bar';

export const ExpensesView: PageFunction<'expenses'> = (components, props) => {
  const { options, expenses, masterStore } = props;
  const { lists, claim, approval } = expenses;
  const { action, subAction } = options;
  if (action === 'approval_list') return [...components, <ExpenseApprovals key="approvals" lists={lists} />];
  if (action === 'approval_action') {
    return [...components, <ApprovalForm key="approval" state={approval} masterStore={masterStore} />];
  }

  const isAudit = action === 'audit';
  if (!isAudit && action !== 'index' && action !== 'action') return components;
  const bar = <ExpensesTitleBar isAudit={isAudit} pendingApprovals={lists.pendingApprovalsCount} />;
  // `index` and `action` give the same screen under the same key, so it stays mounted between the
  // list and the form. For `action` the side menu is asked to hide.
  return [
    ...withSidebar(components, props, { hidden: !isAudit && action !== 'index', actionlet: bar }),
    isAudit ? (
      <ExpenseAuditList key="audit" lists={lists} subAction={subAction} />
    ) : (
      <ExpensesScreen
        key="expense_list"
        action={action}
        lists={lists}
        claim={claim}
        masterStore={masterStore}
      />
    ),
  ];
};
