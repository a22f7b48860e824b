import type { RefObject } from 'preact';
import { useEffect, useState } from 'preact/hooks';

/** Pixels by which the end of a list may still be out of sight. */
const NEAR = 8;

/**
 * Tells whether what floats over a list should step aside: while the user reads on down the list. At its end, which
 * leaves room for it, and on the way up it is back.
 */
export function useMakeWay(floating: RefObject<HTMLElement | null>): boolean {
  const [isAside, setAside] = useState(false);
  useEffect(() => {
    const places = new WeakMap<Element, number>();
    const follow = ({ target: list }: Event) => {
      if (!(list instanceof Element) || !isUnder(floating.current, list)) return;
      const { scrollTop, scrollHeight, clientHeight } = list;
      const before = places.get(list) ?? 0;
      places.set(list, scrollTop);
      const isAtEnd = scrollTop + clientHeight > scrollHeight - NEAR;
      if (scrollTop !== before) setAside(scrollTop > before && !isAtEnd);
    };
    const options = { capture: true, passive: true };
    window.addEventListener('scroll', follow, options);
    return () => window.removeEventListener('scroll', follow, options);
  }, []);
  return isAside;
}

/** The list holds what floats over it, or stands beside it. */
const isUnder = (floating: HTMLElement | null, list: Element): boolean =>
  Boolean(floating && (list.contains(floating) || floating.parentElement?.contains(list)));
