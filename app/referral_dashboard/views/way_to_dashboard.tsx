import { ChartPie, IndianRupee } from 'lucide-preact';
import { UserAuthorization } from '../../lib/user_authorization';
import { EmptyState } from '../../lib/views/empty_state';
import { ListHeader } from '../../lib/views/list_header';
import { gotoUrl } from '../../routes';

interface Props {
  title: string;
  /** Says what to choose there. */
  children: string;
}

const showDashboard = gotoUrl('/referral_dashboard/home', true);
const showIncentives = gotoUrl('/incentives/home', true);

/**
 * Stands in place of a list that was opened by its address, with nothing chosen. Who may not see the dashboard, with
 * the figures of all partners, has come from a commission among the incentives.
 */
export const WayToDashboard = ({ title, children }: Props) => (
  <>
    <ListHeader title={title} />
    <main class="page">
      {UserAuthorization.authorized('referral_dashboard', 'read') ? (
        <EmptyState icon={ChartPie}>
          {children}
          <button type="button" class="button quiet" onClick={showDashboard}>
            Show the dashboard
          </button>
        </EmptyState>
      ) : (
        <EmptyState icon={IndianRupee}>
          Choose among your incentives whose customers to list.
          <button type="button" class="button quiet" onClick={showIncentives}>
            Show the incentives
          </button>
        </EmptyState>
      )}
    </main>
  </>
);
