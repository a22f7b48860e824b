const BUTTONS = 'button, a[href]';

/**
 * Who deletes a row by the keyboard goes on at the next one: when the button that was pressed goes with what it
 * did, the focus passes to the next button, or else the one before, if it can within the same list.
 */
export function passFocusOn(): void {
  window.addEventListener('click', followPress, { capture: true });
}

function followPress({ detail, target }: MouseEvent): void {
  const pressed = document.activeElement;
  // A finger or mouse counts its taps.
  if (detail !== 0 || !(pressed instanceof HTMLElement) || !pressed.matches(BUTTONS)) return;
  if (!(target instanceof Node && pressed.contains(target))) return;
  const { hash } = location;
  const buttons = [...document.querySelectorAll<HTMLElement>(BUTTONS)];
  const place = buttons.indexOf(pressed);
  const around = blocksAround(pressed);
  const nearest = [...buttons.slice(place + 1), ...buttons.slice(0, place).reverse()];
  requestAnimationFrame(() =>
    setTimeout(() => {
      const isLost = !pressed.isConnected && document.activeElement === document.body;
      // The next page has a title that gets it.
      if (!isLost || location.hash !== hash) return;
      const left = around.find((block) => block.isConnected);
      nearest.filter((button) => left?.contains(button)).find(takesFocus) ?? nearest.find(takesFocus);
    }),
  );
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
