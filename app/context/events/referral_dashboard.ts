import { event, silent } from '../event';
import type { MonthOfYear } from './arguments';

/** Whose customers the referral list shows: those of an entry of a partner's leads, or of a month's commission. */
export interface ReferralListSelection {
  /** The entry's id, or "referral_commission". */
  readonly id: string;
  readonly label: string;
  /** The id of the partner whose leads they are. A commission is the user's own. */
  readonly partner?: string;
  readonly month?: string | null;
  readonly year?: string | number | null;
}

export interface ReferralPartnerSummary {
  readonly id: string;
  readonly name: string;
  /** True of the partner who is signed in. */
  readonly self?: boolean;
  readonly active?: boolean;
  readonly lead_age?: string | null;
  readonly commission?: { readonly label: string; readonly value: string | number };
  /** The partner's leads, counted by what became of them. */
  readonly data?: readonly LeadSummaryEntry[];
}

export interface LeadSummaryEntry {
  readonly id: string;
  readonly label: string;
  readonly value: string | number;
}

export const referralDashboard = {
  fetch: event('app::referralDashboard::fetch'),
  updateChartData: event<[selection: ReferralListSelection]>('app::referralDashboard::updateChartData'),
  list: event('app::referralDashboard::list'),
  listMore: event('app::referralDashboard::listMore'),
  setDropdownOpen: silent('app::referralDashboard::setDropdownOpen'),
  updateFilter: event<[measureId: string]>('app::referralDashboard::updateFilter'),
  updateSearchTerm: event<[term: string]>('app::referralDashboard::updateSearchTerm'),
  updateDateFilter: event<[month: MonthOfYear]>('app::referralDashboard::updateDateFilter'),
  markInactive: event<[reason: string]>('app::referralDashboard::markInactive'),
  updateSelectedPartner: event<[partner?: ReferralPartnerSummary]>(
    'app::referralDashboard::updateSelectedPartner',
  ),
  partnerComboChange: event<[partnerId?: string | null]>('app::referralDashboard::partnerComboChange'),
} as const;
