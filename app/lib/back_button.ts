import { useLayoutEffect, useRef } from 'preact/hooks';

/** Closes what is open over the page, the topmost last. */
const closers: (() => void)[] = [];

/**
 * Lets the phone's back button and the Escape key close what has just opened, before anything under it. The call
 * it gives ends this. The phone is only listened to while something is open: otherwise its button goes back in
 * the history by itself.
 */
export function closeOnBack(close: () => void): () => void {
  const closer = () => close();
  if (closers.push(closer) === 1) listen();
  return () => {
    const place = closers.indexOf(closer);
    if (place < 0) return;
    closers.splice(place, 1);
    if (closers.length === 0) stopListening();
  };
}

/** The same for a view that is open or not. */
export function useCloseOnBack(open: boolean, close: () => void): void {
  const latest = useRef(close);
  latest.current = close;
  // A tap that closes the view and goes back must find it closed once the history has moved.
  useLayoutEffect(() => (open ? closeOnBack(() => latest.current()) : undefined), [open]);
}

export const closeTopmost = (): void => closers.at(-1)?.();

function listen(): void {
  document.addEventListener('backbutton', closeTopmost);
  document.addEventListener('keydown', onKey);
  addSpareEntry();
}

function stopListening(): void {
  document.removeEventListener('backbutton', closeTopmost);
  document.removeEventListener('keydown', onKey);
}

function onKey(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  // The browser would also close the dialog on top, whatever is open in it.
  event.preventDefault();
  closeTopmost();
}

/**
 * What is open has an entry of its own in the history, at the page's own address, so that going back closes it
 * and stays on the page. The entry is spare once all is closed: the next route takes its place, and going back
 * passes over it.
 */
const SPARE = { spare: true };

let address = '';
let onSpare = false;

/** Whether the current history entry may give way to the next page. */
export const isOnSpareEntry = (): boolean => history.state?.spare === true;

function addSpareEntry(): void {
  if (!isOnSpareEntry()) history.pushState(SPARE, '');
  address = location.href;
  onSpare = true;
  window.addEventListener('popstate', followHistory);
}

function followHistory(): void {
  const leftSpare = onSpare && !isOnSpareEntry() && location.href === address;
  onSpare = isOnSpareEntry();
  address = location.href;
  if (!leftSpare) return;
  if (closers.length === 0) {
    history.back();
    return;
  }
  if (closers.length > 1) addSpareEntry();
  closeTopmost();
}
