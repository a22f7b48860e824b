import { useEffect } from 'preact/hooks';
import { topmost } from './topmost';

/** Who waits less has no time to wonder. In milliseconds. */
const LONG = 1000;
/** Until a screen reader has taken up a text. */
const HEARD = 3000;

/** Tells those who can't see it what they are waiting for, and when the wait is over. */
export function useSpokenWait(what: string): void {
  useEffect(() => {
    let isLong = false;
    const { hash } = location;
    const timer = setTimeout(() => {
      isLong = true;
      say(what);
    }, LONG);
    return () => {
      clearTimeout(timer);
      // Another page says its own title.
      if (isLong && location.hash === hash) say('Ready');
    };
  }, []);
}

function say(text: string): void {
  const region = document.createElement('p');
  region.className = 'spoken';
  region.ariaLive = 'polite';
  topmost().append(region);
  // Nor is what was there from the beginning.
  setTimeout(() => {
    region.textContent = text;
  }, 100);
  setTimeout(() => region.remove(), HEARD);
}
