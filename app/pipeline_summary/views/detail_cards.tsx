import { ChartColumn } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PipelineCard } from '../../context/events/pipeline_summary';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { EmptyState } from '../../lib/views/empty_state';
import { Figure } from '../../lib/views/figures';
import type { CardsState } from '../models/ps_cards';
import { BarCard, isZero } from './bar_card';

interface Props {
  cards: CardsState;
  /** The windows to choose from are open. */
  isChoosing: boolean;
}

/** The cards of a tab, and below them the chart of the one that was tapped. */
export const DetailCards = memo(({ cards, isChoosing }: Props) => {
  const { items, filter, loading, failed } = cards;
  const [opened, setOpened] = useState<{ readonly card: PipelineCard }>();
  const end = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => setOpened(undefined), [items, isChoosing]);
  useEffect(() => {
    if (opened) end.current?.scrollIntoView();
  }, [opened]);

  // Until somebody has asked for them, the filter names no tab.
  const isEmpty = items.length === 0 && !loading && !failed && filter.purpose;
  return (
    <div class="infinite-scroll cards">
      {failed && <FiguresFailed load={() => BUS.trigger(events.pipelineSummary.filter, filter)} />}
      {isEmpty && <EmptyState icon={ChartColumn}>No prospects yet</EmptyState>}
      <div class="figures">
        {items.map((card) => (
          <Figure
            key={card.id}
            value={card.text}
            label={card.summary}
            class={card === opened?.card ? 'active' : undefined}
            aria-expanded={card === opened?.card}
            data-ga-category="pipeline_summary"
            data-ga-action="cards/index"
            onClick={() => setOpened(isZero(card.text) ? undefined : { card })}
          />
        ))}
      </div>
      {opened && <BarCard card={opened.card} filter={filter} />}
      <div ref={end} />
    </div>
  );
});
