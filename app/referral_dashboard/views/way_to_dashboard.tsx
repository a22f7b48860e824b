import { ChartPie } from 'lucide-preact';
import { EmptyState } from '../../lib/views/empty_state';
import { ListHeader } from '../../lib/views/list_header';
import { gotoUrl } from '../../routes';

interface Props {
  title: string;
  /** Says what to choose there. */
  children: string;
}

const showDashboard = gotoUrl('/referral_dashboard/home', true);

/** Stands in place of a list that was opened by its address, with nothing chosen on the dashboard. */
export const WayToDashboard = ({ title, children }: Props) => (
  <>
    <ListHeader title={title} />
    <main class="page">
      <EmptyState icon={ChartPie}>
        {children}
        <button type="button" class="button quiet" onClick={showDashboard}>
          Show the dashboard
        </button>
      </EmptyState>
    </main>
  </>
);
