import { useLayoutEffect, useRef } from 'preact/hooks';
import { leaveTextBox } from './leave_text_box';
import { addEntryOver, onBackToPage, returnToEntryOver } from './page_history';

/** Closes what is open over the page, the topmost last. */
const closers: (() => void)[] = [];

/**
 * Lets the phone's back button and the Escape key close what has just opened, before anything under it. The call
 * it gives ends this. The phone is only listened to while something is open: otherwise its button goes back in
 * the history by itself.
 */
function closeOnBack(close: () => void): () => void {
  const closer = () => close();
  if (closers.push(closer) === 1) listen();
  addEntryOver();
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

/** Tells whether there was anything to close. */
export function closeTopmost(): boolean {
  // Once it is closed, nobody hears what was typed in it.
  leaveTextBox();
  const close = closers.at(-1);
  close?.();
  return close !== undefined;
}

function listen(): void {
  document.addEventListener('backbutton', closeTopmost);
  document.addEventListener('keydown', onKey);
  window.addEventListener('hashchange', followRoute);
}

function stopListening(): void {
  document.removeEventListener('backbutton', closeTopmost);
  document.removeEventListener('keydown', onKey);
  window.removeEventListener('hashchange', followRoute);
}

function onKey(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  // The browser would also close the dialog on top, whatever is open in it.
  event.preventDefault();
  closeTopmost();
}

onBackToPage(() => {
  if (closers.length === 0) return history.back();
  if (closers.length > 1) returnToEntryOver();
  closeTopmost();
});

/** What is still open once the next page is drawn, as the side menu may be, is closed by going back there too. */
function followRoute(): void {
  setTimeout(() => {
    if (closers.length > 0) addEntryOver();
  });
}
