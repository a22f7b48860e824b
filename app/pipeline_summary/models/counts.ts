import type { PipelineCard, PipelineTab } from '../../context/events/pipeline_summary';
import { FeatureModel } from '../../context/feature_model';
import { type Failure, isDropped, isOffline } from '../../lib/outcome';
import { Deferrable } from '../../mixins/deferrable';
import { Paginatable } from '../../mixins/paginatable';
import { TABS } from '../tabs';

type Count = string | number | undefined;

export type CountsState = Readonly<Record<`${PipelineTab}Prospects`, Count>> & { readonly loading: boolean };

const NOTHING_COUNTED: CountsState = {
  independentProspects: 0,
  hqProspects: 0,
  partnerProspects: 0,
  loading: false,
};

/** The count beside each tab: all prospects, until the tab's cards tell how many the window in force holds. */
export class Counts extends Paginatable(Deferrable(FeatureModel<CountsState>, { cache: true })) {
  protected state = NOTHING_COUNTED;
  override readonly searchPath = '/vantro/pipeline_summary_prospect_cards.php';
  override asked = { purpose: 'count' };
  /** The tabs whose cards have told. An answer that is late has no say in them. */
  readonly #told = new Set<PipelineTab>();
  #isMissing = false;

  fetch(): Promise<void> {
    this.#told.clear();
    this.replace({ ...NOTHING_COUNTED, loading: true });
    return this.ask();
  }

  private async ask(): Promise<void> {
    this.#isMissing = false;
    const answer = await this.firstPage<Partial<Record<PipelineTab, Count>>>();
    if (isDropped(answer)) return;
    this.#isMissing = !answer.ok;
    this.update((state) => {
      state.loading = false;
      if (!answer.ok) return;
      for (const { id } of TABS) {
        if (!this.#told.has(id)) state[`${id}Prospects`] = answer.value[id];
      }
    });
  }

  /** Takes the figure of the first card. Where cards come from, missing counts can be had as well. */
  updateFrom(tab: PipelineTab, [first]: readonly PipelineCard[]): void {
    if (this.#isMissing) this.ask();
    if (!first || !TABS.some(({ id }) => id === tab)) return;
    this.#told.add(tab);
    this.update((state) => {
      state[`${tab}Prospects`] = first.text;
    });
  }

  /** The cards, which are asked for at the same time, say already that there is no network. */
  protected override tellFailure(failure: Failure, isLatest: boolean): void {
    if (!isOffline(failure)) super.tellFailure(failure, isLatest);
  }
}
