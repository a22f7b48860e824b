import type { Query } from '../../lib/query_string';
import type { DashboardState } from './dashboard_state';

/** What the incentives choose in place of an entry of the dashboard. */
const COMMISSION = 'referral_commission';

/**
 * What tells the chosen customers from others: the month of a commission, for which the dashboard needn't have been
 * loaded, or a partner with one of the entries. Nothing while none are chosen.
 */
export function chosenCustomers(dashboard: DashboardState): Query | null {
  const { activeData, self, selectedPartner, month, year } = dashboard;
  if (activeData?.id === COMMISSION && activeData.month && activeData.year) {
    return { filter_key: COMMISSION, month: activeData.month, year: activeData.year };
  }
  const partner = self ?? selectedPartner;
  return activeData && partner && { id: partner.id, type: activeData.id, month, year };
}
