import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { DateWindow } from '../../context/events/arguments';
import type { DealerCard, DealerCustomer, DealerTab } from '../../context/events/dealers';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { GrowingTabs, nothingInTabs, type TabsState } from '../../mixins/growing_tabs';
import { leadToList } from '../../mixins/lead_to_list';
import type { Saved } from '../../mixins/write';

export interface DealerCustomersState {
  /** The tab is unset until the lists have been loaded. */
  readonly expel: TabsState<DealerTab, DealerCustomer> & {
    /** The card whose customers are listed. */
    data: DealerCard | null;
    /** The days that each card's lists cover, by the card's id. */
    options: Readonly<Record<string, DateWindow>>;
  };
}

const TABS = {
  tessu: { rows: 'tessu_customer_list', count: 'tessu_count' },
  palvane: { rows: 'palvane_customer_list', count: 'palvane_count' },
};

const NO_CARD: DealerCustomersState = { expel: { ...nothingInTabs(TABS), data: null, options: {} } };

/** The customers behind a card, by their trade. */
export class DealerCustomersList extends GrowingTabs(FeatureModel<DealerCustomersState>, {
  path: '/vantro/get_dealer_customers_list.php',
  tabs: TABS,
  parameter: 'tab',
  cache: true,
}) {
  protected state = NO_CARD;

  /** Chooses the card whose customers are listed next. Unless days are chosen for it, its own default applies. */
  updateData(card: DealerCard): void {
    this.empty();
    this.update(({ expel }) => {
      expel.data = castDraft(card);
      const { from_date, to_date } = expel.options[card.id] ?? {};
      if (card.default_filter && !from_date && !to_date) expel.options[card.id] = card.default_filter;
    });
  }

  /** Whoever looks at the lists, or comes back to them, stays with the tab. */
  async fetch(): Promise<void> {
    const { tab } = this.state.expel;
    if ((await this.load()) && !tab) this.selectTab('tessu');
  }

  filter(days: DateWindow): Promise<void> {
    this.empty();
    this.update(({ expel }) => {
      if (expel.data) expel.options[expel.data.id] = days;
    });
    return this.fetch();
  }

  /** Tells whether the lists are done with loading, if only with a failure. */
  private async load(): Promise<boolean> {
    const { data: card, options } = this.state.expel;
    if (!card) return false;
    return !isDropped(await this.loadTabs({ ...options[card.id], purpose: card.id, tab: '' }));
  }

  private empty(): void {
    this.dropRows();
    this.selectTab(null);
  }
}

/** Leads to the lists after something was done. */
export function showLists(bus: EventBus, saved: Saved): void {
  bus.trigger(events.dealers.flushCache);
  leadToList(bus, saved, events.dealers.list, '/dealers/index');
}
