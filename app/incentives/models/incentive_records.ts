import type { IncentiveItem, TeamMemberIncentive } from '../../context/events/incentives';

/** What a month pays, whether for the employee's own work or for that of the team. */
interface MonthlyIncentive {
  /** From "0", none yet, to "3". */
  readonly slab?: string | null;
  readonly slab_name?: string | null;
  readonly perc?: string | null;
  /** In rupees, as are all amounts. */
  readonly incentive?: number | null;
  /** What the incentive is a share of. */
  readonly bucket?: number | null;
  /** The heading of the period. */
  readonly month?: string | null;
  readonly greeting_text?: string | null;
}

export interface IncentiveSummary extends MonthlyIncentive {
  /** The second amount is what is left to earn before any incentive is due. */
  readonly slab_dtl?: readonly number[] | null;
  readonly earnings?: readonly IncentiveItem[] | null;
  readonly deductions?: readonly IncentiveItem[] | null;
}

export interface TeamIncentiveSummary extends MonthlyIncentive {
  /** Revenue over investment; 0 while there is no revenue. */
  readonly cost_ratio?: number | string | null;
  readonly employees?: readonly TeamMemberIncentive[] | null;
}

export interface IncentiveSlab {
  /** Also the name of the slab's picture. */
  readonly id: string;
  readonly label: string;
  readonly slab_range?: string | null;
  readonly incentive_perc?: string | null;
  readonly amt_range?: string | null;
}

/** An order that has earned the employee something, and how. */
export interface IncentiveOrder {
  readonly id: string | number;
  readonly cust_id: string;
  readonly cust_name: string;
  readonly location?: string | null;
  readonly order_no?: string | null;
  readonly earnings?: number | null;
  readonly metric_perc?: string | null;
  readonly order_value?: number | null;
  readonly collected?: number | null;
  readonly receipt_id?: string | null;
  readonly tax_value?: number | null;
  readonly alr_value?: number | null;
  readonly amt_after_deduction?: number | null;
  readonly eligible_for_earning?: number | null;
  readonly total_delivery_hours?: number | null;
  readonly per_hour_cost?: number | null;
  /** Hours of coupons. With any, the earnings are reckoned by the hour. */
  readonly no_of_hours?: number | null;
}
