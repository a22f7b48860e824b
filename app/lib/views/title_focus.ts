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
    const title = document.querySelector<HTMLElement>('h1');
    if (!title) return;
    title.tabIndex = -1;
    title.focus({ preventScroll: true });
  }, [page, address, isDrawn]);
}

/** The bar stays from page to page, and with it the button of the menu, through which the user may have come. */
function isAtWork(focused: Element | null, isOtherPage: boolean): boolean {
  if (!focused || focused === document.body) return false;
  return !isOtherPage || focused.matches('input, dialog *, main *');
}
