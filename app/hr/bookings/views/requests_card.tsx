/*
 * Shows the groups of requests as figures, together with the header from which a new request is
 * begun. The cards are asked for whenever the page is mounted, and the same function serves as the
 * retry after a failure. Clicking a figure selects its card and goes to the list.
 */
import { CirclePlus, Luggage } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { SummaryCard } from '../../../context/events/arguments';
import { FiguresFailed } from '../../../lib/card_customers/views/figures_failed';
import { BackIcon, Bar, BarTitle } from '../../../lib/views/bar';
import { BarIcon } from '../../../lib/views/bar_icon';
import { EmptyState } from '../../../lib/views/empty_state';
import { Figure } from '../../../lib/views/figures';
import { Loader } from '../../../lib/views/loader';
import { NEW_REQUEST } from '../models/booking_action';
import type { BookingCardsState } from '../models/booking_cards';
import { openForm } from './open_form';

/**
 * The form is opened without a request id, which marks the request as new.
 */
export const BookingsHeader = () => (
  <Bar start={<BackIcon />}>
    <BarTitle>Bookings</BarTitle>
    <BarIcon
      label="New booking request"
      icon={CirclePlus}
      data-ga-category="hr"
      data-ga-action="/bookings/request"
      onClick={() => openForm(NEW_REQUEST)}
    />
  </Bar>
);

const load = () => BUS.trigger(events.hr.bookings.cards);

/** How many requests there are of each group. A card leads to them. */
export function RequestsCard({ cards, loading, failed }: BookingCardsState) {
  // Earlier cards stay in the state during a reload and after a failure, so the figures remain
  // visible beside the loader or the note. Cards that are still null don't count as empty, so "No
  // bookings yet" waits for an answer.
  useEffect(load, []);
  return (
    <>
      <main class="page cards">
        {failed && <FiguresFailed load={load} />}
        {cards?.length === 0 && !loading && !failed && (
          <EmptyState icon={Luggage}>No bookings yet</EmptyState>
        )}
        <div class="figures">
          {cards?.map((card) => (
            <Figure
              key={card.id}
              value={card.text}
              label={card.summary}
              data-ga-category="hr"
              data-ga-action="/bookings/list"
              onClick={String(card.text) === '0' ? undefined : () => open(card)}
            />
          ))}
        </div>
      </main>
      {loading && <Loader />}
    </>
  );
}

/**
 * Not reached from a card whose text is 0 or "0", as that figure gets no click handler. Selecting
 * the card also drops the rows of the last one, so it comes before the change of page.
 */
function open(card: SummaryCard): void {
  BUS.trigger(events.hr.bookings.selectedCard, card);
  BUS.trigger(events.ui.route, '/hr/bookings/list');
}
