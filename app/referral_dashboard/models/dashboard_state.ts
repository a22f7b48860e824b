import type { ReferralListSelection, ReferralPartnerSummary } from '../../context/events/referral_dashboard';
import type { RankedPartner } from './ranking';

/** What partners are ranked by: one of the entries of their leads. */
export interface PerformanceMeasure {
  readonly id: string;
  readonly name: string;
}

export interface DashboardState {
  /** Null when the server tells of none at all. */
  readonly referralPartners: readonly ReferralPartnerSummary[] | null;
  /** The signed-in user's own record, if that is a partner. Managers have none. */
  readonly self: ReferralPartnerSummary | null;
  readonly filters: readonly PerformanceMeasure[];
  /** The id of the measure by which partners are ranked. */
  readonly activePerformanceFilter: string | null;
  /** All partners, the best first. Null before the first ranking. */
  readonly sortedPartners: readonly RankedPartner[] | null;
  /** Whose leads are shown, or who is to be marked inactive. */
  readonly selectedPartner: ReferralPartnerSummary | null;
  /** The question why the partner is inactive is open. */
  readonly alertVisible: boolean;
  /** Whose customers the list shows. */
  readonly activeData: ReferralListSelection | null;
  /** Both are empty while no month is chosen. The server then decides on one. */
  readonly month: string | null;
  readonly year: string | number | null;
  readonly loading: boolean;
  /** The last load didn't come. */
  readonly failed: boolean;
  /** The ids of the partners who are being marked inactive. */
  readonly marking: readonly unknown[];
}

export const NOTHING_LOADED: DashboardState = {
  referralPartners: [],
  self: null,
  filters: [],
  activePerformanceFilter: null,
  sortedPartners: null,
  selectedPartner: null,
  alertVisible: false,
  activeData: null,
  month: null,
  year: null,
  loading: false,
  failed: false,
  marking: [],
};
