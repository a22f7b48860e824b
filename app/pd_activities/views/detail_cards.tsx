/*
 * Draws the cards that it gets as props and asks for them when it is mounted. It keeps no state:
 * events go out on the bus, and what comes of them returns as new props. A note about the failure,
 * a note about an empty dashboard and the figures share the page, with the loader beside it.
 */
import { Package } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SummaryCard } from '../../context/events/arguments';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { Figure } from '../../lib/views/figures';
import { Loader } from '../../lib/views/loader';
import type { CardsState } from '../models/pd_card_view';

const load = () => BUS.trigger(events.pdActivities.cards);

/** The figures of product delivery, each of which opens the list of its customers. */
export function DetailCards({ items, loading, failed }: CardsState) {
  useEffect(load, []);
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        {failed && <FiguresFailed load={load} />}
        {items.length === 0 && !loading && !failed && (
          <EmptyState icon={Package}>No activities yet</EmptyState>
        )}
        <div class="figures">
          {items.map((card) => (
            <Figure
              key={card.id}
              value={card.text}
              label={card.summary}
              data-ga-category="pd_activities"
              data-ga-action="cards/index"
              onClick={card.text === '0' ? undefined : () => open(card)}
            />
          ))}
        </div>
      </main>
      {loading && <Loader />}
    </>
  );
}

/**
 * The card is handed over before the route changes, so that the list page knows whose customers to
 * show. A card with the text '0' never gets here, as its figure has no handler.
 */
function open(card: SummaryCard): void {
  BUS.trigger(events.pdActivities.updateData, card);
  BUS.trigger(events.ui.route, '/pd_activities/index');
}
