/*
 * Loads the partners' figures for a month and keeps what the user has picked among them. `fetch`
 * hands a good answer to `take`, which stores the records, renews the picked partner and ranks the
 * partners for a user who isn't one of them. The ranking is stored and not worked out on reading,
 * so another measure calls for `performanceChart`. `selectedPartner` serves both the choice of
 * whose leads to show and the question about marking inactive.
 */
import type { MonthOfYear } from '../../context/events/arguments';
import type { ReferralListSelection, ReferralPartnerSummary } from '../../context/events/referral_dashboard';
import { FeatureModel } from '../../context/feature_model';
import { isSameId } from '../../lib/forms/choices';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';
import { type DashboardState, NOTHING_LOADED, type PerformanceMeasure } from './dashboard_state';
import { rankedBy } from './ranking';

export const DASHBOARD_PATH = '/vantro/referral_dashboard.php';

interface Answer {
  readonly referral_partners?: unknown;
  readonly filters?: unknown;
}

const Requests = Deferrable(FeatureModel<DashboardState>);

/** The leads of the partners in a month: a partner's own, or, for a manager, those of all, ranked by a measure. */
export class DashboardData extends Requests {
  protected state = NOTHING_LOADED;
  override readonly searchPath = DASHBOARD_PATH;
  private readonly outgoing = new Outgoing((marking) => this.set({ marking }));

  async fetch(): Promise<void> {
    const { month, year } = this.state;
    this.set({ loading: true, failed: false, alertVisible: false });
    const answer = await this.index<Answer | null>({ purpose: 'all_data', month, year });
    // A dropped answer changes nothing in the state, not even `loading`.
    if (isDropped(answer)) return;
    this.set({ loading: false, failed: !answer.ok });
    if (answer.ok) this.take(answer.value ?? {});
  }

  /** Chooses whose customers the list shows. */
  updateData(activeData: ReferralListSelection): void {
    this.set({ activeData });
  }

  updateFilter(activePerformanceFilter: string): void {
    this.set({ activePerformanceFilter });
    this.performanceChart();
  }

  /** Loads another month. No figure of the last one stays under it. */
  updateDateFilter({ month, year }: MonthOfYear): Promise<void> {
    // `fetch` reads the month from the state, so it has to be set first. With the measure at null,
    // `take` falls back on the first one of the new answer.
    this.set({ month, year, self: null, selectedPartner: null, activePerformanceFilter: null });
    return this.fetch();
  }

  partnerComboChange(partnerId?: string | null): void {
    // An id that no partner has gives null, which clears the choice.
    this.set({ selectedPartner: this.partnerWith(partnerId) });
  }

  /** Asks why a partner is inactive, or takes the question back. */
  updateSelectedPartner(partner: ReferralPartnerSummary | null = null): void {
    this.set({ selectedPartner: partner, alertVisible: partner !== null });
  }

  async markInactive(comments: string): Promise<void> {
    const { selectedPartner: partner } = this.state;
    if (!partner) return;
    // The function looks up the selected partner whenever it is called, so a change made during
    // the request can be noticed.
    const asked = this.outgoing.record(() => this.state.selectedPartner?.id, partner.name);
    const saved = await write(this.bus, `${DASHBOARD_PATH}?purpose=mark_inactive`, {
      about: asked,
      json: { comments, id: partner.id },
      done: 'Inactivated successfully',
    });
    if (!saved.ok) return;
    // `partner` was read before the wait, so the right one is marked even if another has been
    // selected since.
    this.showInactive(partner);
    if (asked.isInHand()) this.updateSelectedPartner();
  }

  private take({ referral_partners, filters }: Answer): void {
    const partners = referral_partners ? recordsIn<ReferralPartnerSummary>(referral_partners) : null;
    const measures = recordsIn<PerformanceMeasure>(filters);
    const self = partners?.find((partner) => partner.self) ?? null;
    this.set({
      referralPartners: partners,
      self,
      filters: measures,
      activePerformanceFilter: this.state.activePerformanceFilter ?? measures[0]?.id ?? null,
    });
    // This needs a second step, since `partnerWith` searches the state, which holds the new
    // records only after the call above. A partner who is no longer among them becomes null.
    this.set({ selectedPartner: this.partnerWith(this.state.selectedPartner?.id) });
    if (!self) this.performanceChart();
  }

  private performanceChart(): void {
    const { activePerformanceFilter, referralPartners } = this.state;
    this.set({ sortedPartners: rankedBy(activePerformanceFilter, referralPartners ?? []) });
  }

  /** The partner keeps the place in the ranking. */
  private showInactive(partner: ReferralPartnerSummary): void {
    // Only the matching record is replaced, by a copy. Ranking isn't repeated, so the order stays.
    const marked = this.state.sortedPartners?.map((each) =>
      isSameId(each.id, partner.id) ? { ...each, active: false } : each,
    );
    this.set({ sortedPartners: marked ?? null });
  }

  private partnerWith(partnerId: unknown): ReferralPartnerSummary | null {
    return this.state.referralPartners?.find(({ id }) => isSameId(id, partnerId)) ?? null;
  }
}
