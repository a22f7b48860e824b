/*
 * Loads the cards when the page is first shown and draws each as a button. A click leads to the
 * GSTIN form, to the browser or to a page of the app, depending on the card's id first and on its
 * type after that.
 */
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { GstCard } from '../../context/events/gst';
import { isSameId } from '../../lib/forms/choices';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { openInBrowser } from '../../platform/browser';
import type { GstNewsState } from '../models/gst_news';
import '../../lib/views/figures.css';

const load = () => BUS.trigger(events.gst.cards);

/** All that there is about the tax, two cards to a row. */
export const GstCards = memo(({ news: { expel, loading, failed } }: { news: GstNewsState }) => {
  // Runs once for each mount. The retry button calls the same `load`, so both ways ask through one
  // event.
  useEffect(load, []);
  return (
    <>
      {loading && <Loader />}
      <main class="page cards" {...useMenuSwipe()}>
        {failed && (
          <RetryNote message="Could not load the updates. Check the network and try again." retry={load} />
        )}
        <div class="figures">
          {expel.cards.map((card) => (
            <button
              key={card.id}
              type="button"
              class="figure"
              data-ga-category="gst"
              data-ga-action={card.label}
              onClick={() => open(card)}
            >
              <b>{card.label}</b>
            </button>
          ))}
        </div>
      </main>
    </>
  );
});

/** The card of the GSTIN, whatever its type. */
const GSTIN = '1';

/**
 * The order of the checks matters: the card with id "1" opens the form even if its type is
 * "app_browser". A card of a type not listed here does nothing when clicked.
 */
function open(card: GstCard): void {
  const { id, card_type: type, url } = card;
  if (isSameId(id, GSTIN)) BUS.trigger(events.ui.route, '/gst/gstin');
  else if (type === 'app_browser') openInBrowser(url);
  else if (type === 'info' || type === 'image') {
    // Selected before the route changes, because the page that opens reads its card from the
    // state.
    BUS.trigger(events.gst.updateSelectedCard, card);
    BUS.trigger(events.ui.route, `/gst/${type}`);
  }
}
