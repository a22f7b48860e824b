import { perUser } from '../context/present_user';
import { onNextMove } from '../lib/next_move';
import { isReturn } from '../lib/page_history';

/** Milliseconds in which a page that the user comes back to has filled up again. */
const FILLING = 3000;

/**
 * Has a page that scrolls as a whole, such as a dashboard, come back where the user left it. Lists whose rows scroll
 * by themselves see to it on their own.
 */
export function keepPagePlace(): void {
  /** How far each page was scrolled, by its address. */
  const places = perUser(() => new Map<string, number>());
  let stop = () => {};
  const note = ({ target }: Event) => {
    if (target instanceof Element && target.matches('.page')) places().set(location.href, target.scrollTop);
  };
  window.addEventListener('scroll', note, { capture: true, passive: true });
  window.addEventListener('popstate', () => {
    stop();
    const place = places().get(location.href) ?? 0;
    places().delete(location.href);
    if (isReturn() && place > 0) stop = bringBack(place);
  });
}

/** The page is drawn and loaded bit by bit. Gives the call that lets go of it. */
function bringBack(place: number): () => void {
  const scroll = () => {
    const page = [...document.querySelectorAll('.page')].find((each) => each.getClientRects().length > 0);
    if (page && page.scrollHeight - page.clientHeight >= place) page.scrollTop = place;
  };
  const growth = new MutationObserver(scroll);
  growth.observe(document.body, { childList: true, subtree: true, characterData: true });
  const stop = () => {
    clearTimeout(end);
    growth.disconnect();
    stopWaiting();
  };
  const end = setTimeout(stop, FILLING);
  const stopWaiting = onNextMove(stop);
  return stop;
}
