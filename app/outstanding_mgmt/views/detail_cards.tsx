/*
 * Draws the summary cards in two sections and asks for them on mounting. A section is drawn once
 * its list is not null, so while loading there is only the loader, after a failure only the
 * message with its retry, and an empty list still gets its caption. A click on a card stores it as
 * the chosen one and moves on to its customers.
 */
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { OutstandingCard } from '../../context/events/outstanding_mgmt';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { Figure } from '../../lib/views/figures';
import { Loader } from '../../lib/views/loader';
import type { SummaryState } from '../models/outstanding_summary';

/** The second section goes on at this colour, so that the two tell apart. */
const FIRST_COLOR_BY_AGE = 3;

/**
 * Defined outside the component because it serves both the first load and the retry after a
 * failure.
 */
const load = () => BUS.trigger(events.outstandingMgmt.summary);

/** What customers owe, by approval and by age. */
export function DetailCards({ cards }: { cards: SummaryState }) {
  const { approval_wise, age_wise, loading, failed } = cards;
  useEffect(load, []);
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        {failed && <FiguresFailed load={load} />}
        {approval_wise && <Section caption="APPROVAL - WISE" cards={approval_wise} firstColor={0} />}
        {age_wise && <Section caption="AGE - WISE" cards={age_wise} firstColor={FIRST_COLOR_BY_AGE} />}
      </main>
      {loading && <Loader />}
    </>
  );
}

interface SectionProps {
  caption: string;
  cards: readonly OutstandingCard[];
  firstColor: number;
}

/**
 * Colours count up from firstColor: the second card by age gets 3 + 1 = 4.
 */
const Section = ({ caption, cards, firstColor }: SectionProps) => (
  <>
    <h2 class="cards-head">{caption}</h2>
    <div class="figures">
      {cards.map((card, place) => (
        <Card key={card.id} card={card} color={firstColor + place} />
      ))}
    </div>
  </>
);

/**
 * A card of the type 'single' gets the class 'whole'. One whose text is exactly '0' has no click
 * handler, as it has no amount to look behind.
 */
const Card = ({ card, color }: { card: OutstandingCard; color: number }) => (
  <Figure
    value={card.text}
    label={card.summary}
    color={color}
    class={card.type === 'single' ? 'whole' : undefined}
    data-ga-category="outstanding_summary"
    data-ga-action="cards"
    onClick={card.text === '0' ? undefined : () => open(card)}
  />
);

/**
 * The card is stored before the route changes, because the customers' page asks by the id of the
 * chosen card and shows its summary as the title.
 */
function open(card: OutstandingCard): void {
  BUS.trigger(events.outstandingMgmt.updateData, card);
  BUS.trigger(events.ui.route, '/outstanding_summary/index');
}
