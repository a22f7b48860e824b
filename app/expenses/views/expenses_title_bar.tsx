import { Bell, Info, Plus } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { UserAuthorization } from '../../lib/user_authorization';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { gotoUrl } from '../../routes';
import { isSome } from './amounts';
import { openClaim } from './open_claim';

interface Props {
  /** The audit is shown, not the claims. */
  isAudit: boolean;
  /** Null before the server has told. */
  pendingApprovals: number | null;
}

/** The title over the claims and their audit. It stands in the bar of the side menu. */
export function ExpensesTitleBar({ isAudit, pendingApprovals }: Props) {
  const toggle = gotoUrl(isAudit ? '/expenses/index' : '/expenses/audit');
  return (
    <>
      <BarTitle onClick={toggle}>Expenses</BarTitle>
      <BarIcon label={isAudit ? 'Claims' : 'Audit'} icon={Info} onClick={toggle} />
      {!isAudit && UserAuthorization.authorized('expenses', 'write') && (
        <BarIcon
          label="Add expense"
          icon={Plus}
          data-ga-category="expenses"
          data-ga-action="add"
          onClick={() => openClaim(null)}
        />
      )}
      {isSome(pendingApprovals) && (
        <BarIcon
          label={`Approvals, ${pendingApprovals} waiting`}
          icon={Bell}
          onClick={() => BUS.trigger(events.ui.route, '/expenses/approval_list')}
        >
          <span class="badge bar-count">{pendingApprovals}</span>
        </BarIcon>
      )}
    </>
  );
}
