import { useLayoutEffect } from 'preact/hooks';

/** Gives the focus back to what opened a panel, when it goes with the panel. Dialogs do so by themselves. */
export function useFocusBack(open: boolean): void {
  useLayoutEffect(() => {
    if (!open) return;
    const opener = document.activeElement;
    return () => {
      const isLost = document.activeElement === document.body;
      if (isLost && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
    };
  }, [open]);
}
