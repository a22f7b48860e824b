import { ChevronDown } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { WindowFilter } from '../../context/events/arguments';
import type { PipelineTab } from '../../context/events/pipeline_summary';
import { trackEvent } from '../../lib/analytics';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { useFilterPanel } from '../../lib/views/filter_panel';
import { Loader } from '../../lib/views/loader';
import { Slideable } from '../../lib/views/slideable';
import { Tabs } from '../../lib/views/tabs';
import { WindowChoice } from '../../lib/views/window_choice';
import type { CountsState } from '../models/counts';
import type { CardsState } from '../models/ps_cards';
import { addressOf, TABS } from '../tabs';
import { DetailCards } from './detail_cards';
import './pipeline.css';

const WINDOWS = { today: 'TILL DATE', mtd: 'MTD', range: 'RANGE' };
const BADGES: Readonly<Record<string, string>> = { today: 'DAY', mtd: 'MTD', range: 'R' };

interface Props {
  tab: PipelineTab;
  cards: CardsState;
  counts: CountsState;
}

/** The tabs with their counts, the window whose figures they show, and the cards of one of them. */
export function TabViewContainer({ tab, cards, counts }: Props) {
  const { isOpen: isChoosing, close, panel, button } = useFilterPanel();
  const place = TABS.findIndex(({ id }) => id === tab);
  const swipes = useMenuSwipe({
    onLeft: () => turnTo(TABS[place + 1]?.id),
    onRight: () => turnTo(TABS[place - 1]?.id),
  });
  const select = (id: PipelineTab) => {
    trackEvent('pipelinesummary', `${id}_prospect/index`);
    if (id === tab) BUS.trigger(events.pipelineSummary.cards, id);
    else turnTo(id);
  };
  const choose = (window: WindowFilter) => {
    close();
    BUS.trigger(events.pipelineSummary.filter, { ...window, purpose: tab });
  };
  return (
    <main class="page fill" {...swipes}>
      <Tabs
        tabs={TABS.map(({ id, label }) => ({ id, label, count: counts[`${id}Prospects`] }))}
        active={tab}
        onSelect={select}
      />
      <button type="button" class="bar-chip window-badge" title="Choose the days" {...button}>
        {BADGES[cards.filter.window]}
        <ChevronDown />
      </button>
      <div class="filter-panel" {...panel}>
        <Slideable visible={isChoosing}>
          <WindowChoice windows={WINDOWS} chosen={cards.filter} onChoose={choose} />
        </Slideable>
      </div>
      <DetailCards cards={cards} isChoosing={isChoosing} />
      {cards.loading && <Loader />}
    </main>
  );
}

function turnTo(tab: PipelineTab | undefined): void {
  if (tab) BUS.trigger(events.ui.route, addressOf(tab));
}
