import type { OutstandingCard } from '../../context/events/outstanding_mgmt';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

/** The sections, in the order in which they are shown. */
interface Sections {
  readonly approval_wise: readonly OutstandingCard[] | null;
  readonly age_wise: readonly OutstandingCard[] | null;
}

export interface SummaryState extends Sections {
  readonly loading: boolean;
  /** They could not be loaded. */
  readonly failed: boolean;
}

const NO_CARDS: SummaryState = { approval_wise: null, age_wise: null, loading: false, failed: false };

/** The cards, as the server composes them. What customers owe changes by the minute, so no answer is used twice. */
export class OutstandingSummary extends Deferrable(FeatureModel<SummaryState>) {
  protected state = NO_CARDS;
  override readonly path = '/vantro/outstanding_mgmt.php';

  async fetch(): Promise<void> {
    this.replace({ ...NO_CARDS, loading: true });
    const answer = await this.get<Partial<Sections> | null>({ purpose: 'summary' });
    if (isDropped(answer)) return;
    if (!answer.ok) {
      this.replace({ ...NO_CARDS, failed: true });
      return;
    }
    const { approval_wise, age_wise } = answer.value ?? {};
    this.replace({ ...NO_CARDS, approval_wise: recordsIn(approval_wise), age_wise: recordsIn(age_wise) });
  }
}
