import type { CouponPurpose } from '../../context/events/complementary_coupon';
import { FeatureModel } from '../../context/feature_model';
import { GrowingTabs, nothingInTabs, type TabsState } from '../../mixins/growing_tabs';

/** A coupon that somebody asks for. */
export interface Coupon {
  readonly id: string;
  /** What is to be paid with it. */
  readonly purpose?: string | null;
  readonly coupon_for?: string | null;
  readonly selected_lead?: string | null;
  readonly requested_date?: string | null;
  /** Of coupons to decide on. */
  readonly requested_by?: string | null;
  /** Of the user's own requests. */
  readonly requested_to?: string | null;
  readonly comments?: string | null;
  /** Of the user's own requests: 1 pending, 2 approved, 3 rejected. */
  readonly status?: string | number | null;
}

export interface CouponListState {
  /** What came from the server. */
  readonly expel: TabsState<CouponPurpose, Coupon>;
  /** What the user put in. */
  readonly digest: {
    /** As "2025-03-05"; an empty text once it was taken back. */
    dateString: string | null;
  };
}

const TABS = {
  request: { rows: 'requested_coupons', count: 'requests_count' },
  approval: { rows: 'approval_coupons', count: 'approvals_count' },
};

const NO_COUPONS: CouponListState = { expel: nothingInTabs(TABS), digest: { dateString: null } };

/** The coupons that the user has asked for, and those that the user has to decide on. */
export class CouponList extends GrowingTabs(FeatureModel<CouponListState>, {
  path: '/vantro/get_coupon_list.php',
  tabs: TABS,
  parameter: 'purpose',
}) {
  protected state = NO_COUPONS;
  /** The daily report wants to know what is left to decide. Unset until the list was first shown. */
  private isForReport: boolean | null = null;

  async fetch(): Promise<void> {
    const { tab } = this.state.expel;
    const { dateString: date } = this.state.digest;
    const answer = await this.loadTabs({ purpose: tab, date, daily_report_validation: this.isForReport });
    if (answer.ok) this.selectTab(this.tabAfterLoad());
  }

  override moreRows(): Promise<unknown> {
    this.selectTab(tabInView(this.state.expel));
    return super.moreRows();
  }

  updateTab(tab: CouponPurpose | null, isForReport: boolean): void {
    this.isForReport = isForReport;
    if (tab) this.selectTab(tab);
  }

  updateDateFilter(date: string): Promise<void> {
    this.update(({ digest }) => {
      digest.dateString = date;
    });
    return this.fetch();
  }

  private tabAfterLoad(): CouponPurpose {
    const { tab, lists } = this.state.expel;
    if (this.isForReport) return 'approval';
    if (!lists.approval.totalCount) return 'request';
    return tab ?? (lists.request.totalCount ? 'request' : 'approval');
  }
}

/** There is a choice of tabs only while both lists hold something. */
export const hasTabs = ({ lists }: CouponListState['expel']): boolean =>
  Boolean(lists.request.totalCount && lists.approval.totalCount);

/** The tab whose list the user sees. */
export function tabInView(expel: CouponListState['expel']): CouponPurpose {
  if (hasTabs(expel)) return expel.tab ?? 'request';
  return expel.lists.request.totalCount ? 'request' : 'approval';
}
