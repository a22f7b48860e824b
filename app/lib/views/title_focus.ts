import { useEffect, useRef } from 'preact/hooks';

/**
 * Puts the focus on the title of each new page, so that a screen reader says where the user has come to, and the
 * keyboard goes on from there. The address counts once its page is drawn. What the page itself has put the focus on
 * keeps it, and so does a tab or button that led on but is still there.
 */
export function useFocusOnTitle(page: string, address: unknown, isDrawn: boolean): void {
  const last = useRef<string>(undefined);
  useEffect(() => {
    if (!isDrawn) return;
    const isFirst = last.current === undefined;
    const isOther = last.current !== page;
    last.current = page;
    if (isFirst || isAtWork(document.activeElement, isOther)) return;
    let title = focusTitle();
    // A record's title comes with the record, maybe in place of another. Who has gone on by then isn't called back.
    const observer = new MutationObserver(() => {
      if (title?.isConnected) return;
      if (isAtWork(document.activeElement, isOther)) observer.disconnect();
      else title = focusTitle();
    });
    observer.observe(document.body, { subtree: true, childList: true });
    return () => observer.disconnect();
  }, [page, address, isDrawn]);
}

function focusTitle(): HTMLElement | undefined {
  const titles = [...document.querySelectorAll<HTMLElement>('h1:not([aria-hidden])')];
  const title = titles.find(isInSight);
  if (title) title.tabIndex = -1;
  title?.focus({ preventScroll: true });
  return title;
}

export const isInSight = (element: Element): boolean => element.getClientRects().length > 0;

/** The bar stays from page to page, and with it the button of the menu, through which the user may have come. */
export function isAtWork(focused: Element | null, isOtherPage: boolean): boolean {
  // What has just been hidden has the focus for a moment more.
  if (!focused || focused === document.body || !isInSight(focused)) return false;
  return !isOtherPage || focused.matches('input, dialog *, main *');
}
