import { perUser } from '../context/present_user';
import { onNextMove } from '../lib/next_move';
import { isReturn } from '../lib/page_history';
import { isAtWork, isInSight } from '../lib/views/title_focus';

/** Milliseconds in which a page that the user comes back to has filled up again. */
const FILLING = 3000;

/** Where the user is on a page. */
interface Place {
  readonly scrolled: number;
  /** What was pressed last: its number among the page's controls, and its name. */
  readonly pressed?: readonly [number: number, name?: string | null];
}

/**
 * Has a page that scrolls as a whole, such as a dashboard, come back where the user left it, with the focus on what
 * they had pressed. Lists whose rows scroll by themselves see to it on their own.
 */
export function keepPagePlace(): void {
  /** By the address of the page. */
  const places = perUser(() => new Map<string, Place>());
  let stop = () => {};
  const noteScroll = ({ target }: Event) => {
    if (target instanceof Element && target.matches('.page'))
      places().set(location.href, { ...places().get(location.href), scrolled: target.scrollTop });
  };
  const notePress = ({ target }: Event) => {
    const page = target instanceof Element && target.closest('.page');
    if (!page) return;
    const controls = controlsIn(page);
    const number = controls.findIndex((control) => control.contains(target));
    places().set(location.href, { scrolled: page.scrollTop, pressed: [number, nameOf(controls[number])] });
  };
  window.addEventListener('scroll', noteScroll, { capture: true, passive: true });
  window.addEventListener('click', notePress, { capture: true });
  window.addEventListener('popstate', () => {
    stop();
    const place = places().get(location.href);
    places().delete(location.href);
    if (isReturn() && place) stop = bringBack(place);
  });
}

/** The page is drawn and loaded bit by bit. Gives the call that lets go of it. */
function bringBack({ scrolled, pressed }: Place): () => void {
  const [number = -1, name] = pressed ?? [];
  /** What has the focus may be drawn anew with what the page loads. */
  let isFocused = false;
  const goOn = () => {
    const page = [...document.querySelectorAll('.page')].find(isInSight);
    if (!page) return;
    if (scrolled > 0 && page.scrollHeight - page.clientHeight >= scrolled) page.scrollTop = scrolled;
    const control = controlsIn(page)[number];
    if (!control || nameOf(control) !== name || (!isFocused && isAtWork(document.activeElement, true)))
      return;
    control.focus({ preventScroll: true });
    isFocused = true;
  };
  const growth = new MutationObserver(goOn);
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

const controlsIn = (page: Element) => [...page.querySelectorAll<HTMLElement>('button, a[href]')];

const nameOf = (control?: Element) => control?.getAttribute('aria-label') ?? control?.textContent;
