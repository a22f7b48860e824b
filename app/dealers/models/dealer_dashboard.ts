import type { DealerCard } from '../../context/events/dealers';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

export interface DashboardState {
  readonly items: readonly DealerCard[];
  /** The cards are on their way. */
  readonly loading: boolean;
  /** They could not be loaded. */
  readonly failed: boolean;
  /** The DSF file is being sent. */
  readonly isSendingFile: boolean;
}

const NO_CARDS: DashboardState = { items: [], loading: false, failed: false, isSendingFile: false };

/** The dealer's figures, as the server reckons them at each visit. */
export class DealerDashboard extends Deferrable(FeatureModel<DashboardState>) {
  protected state = NO_CARDS;
  override readonly path = '/vantro/dealer_dashboard.php';

  async fetch(): Promise<void> {
    this.set({ items: [], loading: true, failed: false });
    const answer = await this.get<unknown>();
    if (isDropped(answer)) return;
    this.set({ items: answer.ok ? recordsIn(answer.value) : [], loading: false, failed: !answer.ok });
  }

  setLoading(isSendingFile: boolean): void {
    this.set({ isSendingFile });
  }
}
