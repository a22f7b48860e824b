import type { LeadSummaryEntry, ReferralPartnerSummary } from '../../context/events/referral_dashboard';
import { isSameId } from '../../lib/forms/choices';
import { recordsIn } from '../../lib/values';

export interface RankedPartner extends ReferralPartnerSummary {
  /** What the partner has under the measure. */
  readonly filterValue: number;
}

/** A count, which may come as text. */
export const countOf = (value: unknown): number => Number(value) || 0;

/** The partners by one of their figures, the largest first. Of equal ones the later partner ranks first. */
export function rankedBy(
  measureId: string | null,
  partners: readonly ReferralPartnerSummary[],
): RankedPartner[] {
  return partners
    .map((partner) => {
      const entry = recordsIn<LeadSummaryEntry>(partner.data).find(({ id }) => isSameId(id, measureId));
      return { ...partner, filterValue: countOf(entry?.value) };
    })
    .reverse()
    .sort((one, other) => other.filterValue - one.filterValue);
}
