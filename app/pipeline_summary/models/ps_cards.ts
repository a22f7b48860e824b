import { events } from '../../context/events';
import type { PipelineCard, PipelineTab, PipelineWindowFilter } from '../../context/events/pipeline_summary';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { Paginatable } from '../../mixins/paginatable';

export interface CardsState {
  readonly items: readonly PipelineCard[];
  readonly loading: boolean;
  /** They could not be loaded. */
  readonly failed: boolean;
  /** The window in force. It holds for every tab, and until another one is chosen. */
  readonly filter: PipelineWindowFilter;
}

const NO_CARDS: CardsState = { items: [], loading: false, failed: false, filter: { window: 'today' } };

/** The cards of a tab, as the server composes them for the window in force. */
export class PSCards extends Paginatable(Deferrable(FeatureModel<CardsState>, { cache: true })) {
  protected state = NO_CARDS;
  override readonly searchPath = '/vantro/pipeline_summary_prospect_cards.php';

  fetch(tab: PipelineTab): Promise<void> {
    return this.filter({ ...this.state.filter, purpose: tab });
  }

  async filter(filter: PipelineWindowFilter): Promise<void> {
    this.replace({ ...NO_CARDS, loading: true, filter });
    this.asked = { ...filter };
    const answer = await this.firstPage<unknown>();
    if (isDropped(answer)) return;
    const items = answer.ok ? recordsIn<PipelineCard>(answer.value) : [];
    this.replace({ items, loading: false, failed: !answer.ok, filter });
    if (answer.ok && filter.purpose)
      this.bus.trigger(events.pipelineSummary.updateCounts, filter.purpose, items);
  }
}
