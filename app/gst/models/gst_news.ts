import { castDraft } from 'immer';
import type { GstCard } from '../../context/events/gst';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { pageInView } from '../../mixins/page_in_view';
import { router } from '../../routes';

/** One piece of information behind a card. */
export interface GstInfo {
  readonly id: string;
  readonly title: string;
  readonly description: string;
  /** Whether the description is what matters. */
  readonly highlight?: boolean;
  /** Where to read more. */
  readonly link?: string | null;
}

export interface GstNewsState {
  readonly expel: {
    cards: readonly GstCard[];
    /** The one whose list or picture was opened last. */
    selectedCard: GstCard | null;
  };
  list: readonly GstInfo[];
  loading: boolean;
  /** The cards could not be loaded. */
  failed?: boolean;
}

const NO_NEWS: GstNewsState = { expel: { cards: [], selectedCard: null }, list: [], loading: false };

/** The cards about the tax, and the lists behind some of them. Both are asked for anew each time they are shown. */
export class GstNews extends Deferrable(FeatureModel<GstNewsState>) {
  protected state = NO_NEWS;

  async cards(): Promise<void> {
    this.dropAnswers();
    this.update((state) => {
      state.expel.cards = [];
      state.loading = true;
      state.failed = false;
    });
    const answer = await this.indexAt('/vantro/get_gst_cards.php', { purpose: 'lumora' });
    if (isDropped(answer)) return;
    this.update((state) => {
      state.loading = false;
      state.failed = !answer.ok;
      if (answer.ok) state.expel.cards = recordsIn(answer.value);
    });
  }

  updateSelectedCard(card: GstCard): void {
    this.update(({ expel }) => {
      expel.selectedCard = castDraft(card);
    });
  }

  /** Loads the list behind the selected card. If there is none to be had, the user returns to the cards. */
  async detailedPage(): Promise<void> {
    const { selectedCard } = this.state.expel;
    if (!selectedCard) return;
    const isPageOpen = pageInView();
    this.dropAnswers();
    this.update((state) => {
      state.list = [];
      state.loading = true;
    });
    // An address that is none fails like any other.
    const answer = await this.indexAt<{ items?: unknown } | null>(String(selectedCard.url));
    if (isDropped(answer)) return;
    this.update((state) => {
      state.loading = false;
      if (answer.ok) state.list = recordsIn(answer.value?.items);
    });
    if (!answer.ok && isPageOpen()) router.back(1, '/gst');
  }
}
