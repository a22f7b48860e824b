const BUTTONS = 'button, a[href]';

/** The button that has the focus, and where to go on once it is gone. */
interface Held {
  readonly button: HTMLElement;
  /** The other buttons of the page, the nearest first. */
  readonly others: readonly HTMLElement[];
  readonly around: readonly Element[];
  readonly hash: string;
}

let held: Held | undefined;
let isWaiting = false;

/**
 * Whoever deletes a row by the keyboard goes on at the next one: when the button with the focus goes, at once or with
 * the server's answer, the focus passes to the next button, or else the one before, if it can within the same list. A
 * button that can't be pressed for a while, as "Save" during a submission, gets the focus back.
 */
export function passFocusOn(): void {
  const changes = new MutationObserver(goOnSoon);
  const watched = { childList: true, subtree: true, attributeFilter: ['disabled'] };
  const press = ({ detail }: MouseEvent) => {
    // A finger or mouse counts its taps.
    if (detail !== 0) return;
    hold(document.activeElement);
    changes.observe(document.body, watched);
  };
  const stop = () => {
    held = undefined;
    changes.disconnect();
  };
  window.addEventListener('click', press, { capture: true });
  window.addEventListener('pointerdown', stop, { capture: true });
  window.addEventListener('focusin', ({ target }) => held && hold(target));
}

function hold(focused: EventTarget | null): void {
  if (!(focused instanceof HTMLElement) || !focused.matches(BUTTONS)) return;
  const buttons = [...document.querySelectorAll<HTMLElement>(BUTTONS)];
  const place = buttons.indexOf(focused);
  held = {
    button: focused,
    others: [...buttons.slice(place + 1), ...buttons.slice(0, place).reverse()],
    around: blocksAround(focused),
    hash: location.hash,
  };
}

function goOnSoon(): void {
  if (isWaiting || document.activeElement !== document.body) return;
  isWaiting = true;
  requestAnimationFrame(() =>
    setTimeout(() => {
      isWaiting = false;
      goOn();
    }),
  );
}

function goOn(): void {
  // The next page has a title that gets it.
  if (!held || document.activeElement !== document.body || location.hash !== held.hash) return;
  const { button, others, around } = held;
  if (button.isConnected) {
    button.focus();
    return;
  }
  const left = around.find((block) => block.isConnected);
  others.filter((other) => left?.contains(other)).find(takesFocus) ?? others.find(takesFocus);
}

/** From the inmost to the whole page. */
function blocksAround(element: Element): Element[] {
  const parent = element.parentElement;
  return parent ? [parent, ...blocksAround(parent)] : [];
}

function takesFocus(button: HTMLElement): boolean {
  button.focus();
  return document.activeElement === button;
}
