import type { ReferralListSelection } from '../../context/events/referral_dashboard';
import type { Query } from '../../lib/query_string';

/** What the incentives choose in place of an entry of the dashboard. */
const COMMISSION = 'referral_commission';

/** What tells the chosen customers from others: the month of a commission, or an entry of a partner's leads. */
export function questionOf({ id, partner, month, year }: ReferralListSelection): Query {
  if (id === COMMISSION && month && year) return { filter_key: COMMISSION, month, year };
  return { id: partner, type: id, month, year };
}
