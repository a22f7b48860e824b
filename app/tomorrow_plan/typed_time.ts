/**
 * The time box that the user types into. Each key makes another time of it, such as 01:15 PM on the way to 01:00 AM.
 * What the phone's own picker gives is whole.
 */
let typedInto: EventTarget | null = null;
let waiting: (() => void) | undefined;

document.addEventListener(
  'keydown',
  ({ target, key }) => {
    if (!(target instanceof HTMLInputElement) || target.type !== 'time') return;
    if (key === 'Tab' || target === typedInto) return;
    typedInto = target;
    // Not every phone tells that a box was left when its page closes.
    waiting = undefined;
  },
  { capture: true },
);
document.addEventListener('focusout', ({ target }) => {
  if (target !== typedInto) return;
  const left = waiting;
  typedInto = null;
  waiting = undefined;
  left?.();
});

/** Tells whether the user is typing a time. Then the given function runs once the box has been left. */
export function isHalfTyped(onceLeft: () => void): boolean {
  const isTyping = typedInto !== null && typedInto === document.activeElement;
  if (isTyping) waiting = onceLeft;
  return isTyping;
}
