/*
 * Loads the cards of the dashboard and keeps them with two flags for loading and failure. A fetch
 * marks the state as loading, asks for the path through the inherited get and then replaces the
 * whole state with the outcome.
 */
import type { SummaryCard } from '../../context/events/arguments';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

export interface CardsState {
  readonly items: readonly SummaryCard[];
  readonly loading: boolean;
  /** They could not be loaded. */
  readonly failed: boolean;
}

const NO_CARDS: CardsState = { items: [], loading: false, failed: false };

/** The cards of the dashboard, as the server composes them. */
export class PDCardView extends Deferrable(FeatureModel<CardsState>, { cache: true }) {
  protected state = NO_CARDS;
  override readonly path = '/vantro/product_delivery_summary.php';

  async fetch(): Promise<void> {
    this.update((state) => {
      Object.assign(state, { loading: true, failed: false });
    });
    const answer = await this.get<unknown>();
    if (isDropped(answer)) return;
    // A failed answer empties the cards, and the flag failed tells this from a dashboard that has
    // none.
    const items = answer.ok ? recordsIn<SummaryCard>(answer.value) : [];
    this.replace({ items, loading: false, failed: !answer.ok });
  }
}
