import { useSwipeable } from 'react-swipeable';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';

/** How far from the left edge of the screen a swipe that opens the side menu may end. */
export const MENU_EDGE = 150;

interface Swipes {
  onLeft?: () => void;
  /** A swipe to the right that ends further from the edge. */
  onRight?: () => void;
}

/**
 * Lets a swipe to the right open the side menu. What it gives belongs on the page's outermost element:
 * `<main class="page" {...useMenuSwipe()}>`. Pages with tabs name what other swipes do.
 */
export const useMenuSwipe = ({ onLeft, onRight }: Swipes = {}) =>
  useSwipeable({
    onSwipedLeft: onLeft,
    onSwipedRight: ({ event }) => {
      if (endOf(event) <= MENU_EDGE) BUS.trigger(events.ui.showSidebar);
      else onRight?.();
    },
  });

/** Where the finger left the screen. The moves before that can miss its last stretch. */
const endOf = (event: TouchEvent | MouseEvent): number =>
  ('changedTouches' in event ? event.changedTouches[0]?.clientX : event.clientX) ?? 0;
