/*
 * Draws the dealer's figures and asks for them anew each time the page is mounted. The answer
 * arrives through the dashboard's state, which also decides between the failure note and the
 * loader. Clicking a figure with customers behind it chooses its card and leads to the lists.
 */
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DealerCard } from '../../context/events/dealers';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { classes } from '../../lib/views/classes';
import { Figure } from '../../lib/views/figures';
import { Loader } from '../../lib/views/loader';
import type { DashboardState } from '../models/dealer_dashboard';
import './dealers.css';

const load = () => BUS.trigger(events.dealers.cards);

/** The dealer's figures. Most of them open the lists of the customers behind them. */
export function DealerDashboardCards({ cards }: { cards: DashboardState }) {
  const { items, loading, failed, isSendingFile } = cards;
  // The empty list of dependencies makes this run once per mount, not after each answer, which
  // would load without end.
  useEffect(load, []);
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        {failed && <FiguresFailed load={load} />}
        <div class="figures" data-ga-category="dealers" data-ga-action="/dashboard">
          {items.map((card) => (
            <DashboardCard key={card.id} card={card} />
          ))}
        </div>
      </main>
      {(loading || isSendingFile) && <Loader />}
    </>
  );
}

const DashboardCard = memo(({ card }: { card: DealerCard }) => {
  const { text, summary, description, clickable, card_type } = card;
  // The text is compared as a string, so 0 and '0' both count as no customers. The flag is only
  // tested for truth, so the string '0' passes as set.
  const hasCustomers = Boolean(clickable) && String(text) !== '0';
  return (
    <Figure
      value={text ?? ''}
      label={summary ?? undefined}
      class={classes(card_type === 'overview' && 'overview', !clickable && 'dimmed')}
      onClick={hasCustomers ? () => open(card) : undefined}
    >
      {description && <span class="figure-label">{description}</span>}
    </Figure>
  );
});

/**
 * The card is chosen before the route changes, because the lists' page asks for its rows on a
 * visit and the model takes the card from its state. The other way round, the former card's
 * customers could be loaded.
 */
function open(card: DealerCard): void {
  BUS.trigger(events.dealers.updateData, card);
  BUS.trigger(events.ui.route, '/dealers/index');
}
