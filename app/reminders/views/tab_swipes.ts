import { useRef, useState } from 'preact/hooks';
import { type SwipeEventData, useSwipeable } from 'react-swipeable';
import { MENU_EDGE, useMenuSwipe } from '../../lib/sidebar/menu_swipe';

interface Options {
  /** Whether there is a tab on that side of the current one. */
  hasLeft: boolean;
  hasRight: boolean;
  turnLeft: () => void;
  turnRight: () => void;
}

/**
 * Lets swipes turn the tabs like pages. `page` belongs on the element that is swiped over, `strip` on the one that
 * holds the tabs side by side and follows the finger. The tabs beside the current one are needed while `moving`.
 */
export function useTabSwipes({ hasLeft, hasRight, turnLeft, turnRight }: Options) {
  const [moving, setMoving] = useState(false);
  const element = useRef<HTMLElement | null>(null);
  /** How far the finger has pulled the strip, and how far at most; nothing while it doesn't. */
  const pull = useRef<{ now: number; most: number }>(undefined);
  const wasTakenBack = useRef(false);

  const follow = ({ first, dir, deltaX, initial: [start] }: SwipeEventData) => {
    if (first) pull.current = dir === 'Left' || dir === 'Right' ? { now: 0, most: 0 } : undefined;
    if (!pull.current) return;
    const pastMenu = Math.max(0, Math.min(deltaX, start + deltaX - MENU_EDGE));
    const now = deltaX > 0 ? (hasLeft ? pastMenu : 0) : hasRight ? deltaX : 0;
    pull.current = { now, most: Math.max(pull.current.most, Math.abs(now)) };
    element.current?.style.setProperty('transition', 'none');
    element.current?.style.setProperty('--pull', `${now}px`);
    setMoving(true);
  };

  const letGo = () => {
    if (!pull.current) return;
    const { now, most } = pull.current;
    wasTakenBack.current = Math.abs(now) < most / 2;
    pull.current = undefined;
    // By then the route has changed, and the strip goes on to the next tab instead of back.
    requestAnimationFrame(async () => {
      wasTakenBack.current = false;
      element.current?.style.removeProperty('transition');
      element.current?.style.removeProperty('--pull');
      await standstill(element.current);
      if (!pull.current) setMoving(false);
    });
  };

  const unlessTakenBack = (turn: () => void) => () => {
    if (!wasTakenBack.current) turn();
  };
  const { ref, ...handlers } = useSwipeable({ onSwiping: follow, onSwiped: letGo });
  return {
    moving,
    page: useMenuSwipe({ onLeft: unlessTakenBack(turnRight), onRight: unlessTakenBack(turnLeft) }),
    strip: {
      ...handlers,
      ref(strip: HTMLElement | null) {
        element.current = strip;
        ref(strip);
      },
      // The browser has taken the gesture over.
      onTouchCancel: letGo,
    },
  };
}

async function standstill(element: HTMLElement | null): Promise<void> {
  for (let moves = element?.getAnimations(); moves?.length; moves = element?.getAnimations()) {
    await Promise.allSettled(moves.map(({ finished }) => finished));
  }
}
