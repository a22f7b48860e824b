import { event } from '../event';
import type { MonthOfYear } from './arguments';

/** What adds to an incentive, or takes from it. */
export interface IncentiveItem {
  readonly id: string;
  readonly label: string;
  /** In rupees. */
  readonly amount: number;
  readonly clickable?: unknown;
  /** "expenses", "referral_commission", or anything else for the item's own orders. */
  readonly navigate_to?: string | null;
}

export interface TeamMemberIncentive {
  readonly emp_id: string;
  readonly emp_name: string;
  readonly revenue?: number | null;
  readonly salary?: number | null;
  readonly expenses?: number | null;
  readonly sales_ratio?: string | number | null;
  /** From "0", none yet, to "3". */
  readonly slab?: string | null;
  readonly earnings?: readonly IncentiveItem[] | null;
  readonly deductions?: readonly IncentiveItem[] | null;
}

export const incentives = {
  fetch: event('app::incentives::fetch'),
  list: event('app::incentives::list'),
  listMore: event('app::incentives::listMore'),
  updateData: event<[entry: IncentiveItem | TeamMemberIncentive, month?: MonthOfYear]>(
    'app::incentives::updateData',
  ),
  filter: event<[month: MonthOfYear]>('app::incentives::filter'),
  updateSearchTerm: event<[term: string]>('app::incentives::updateSearchTerm'),
  fetchSlabInfo: event('app::incentives::fetchSlabInfo'),
} as const;
