import { BUS, type EventBus } from '../context/bus';

/**
 * Closes drop-downs, and stops what is pending, when the user taps elsewhere. An element that wants this carries
 * `data-intercept-global-click="true"` while it is open and names its closing event in `data-target-event`. Taps
 * on and in elements with `data-intercept-global-click-exclude="true"` close nothing.
 *
 * The events go out before the tapped control's own handler, so that a tap on another row closes the one menu
 * and then opens the next.
 */
export function interceptOutsideClicks(bus: EventBus = BUS): void {
  const onClick = ({ target }: Event) => {
    if (!(target instanceof Element)) return;
    for (const closing of closingEvents(target)) bus.trigger(closing);
  };
  window.addEventListener('click', onClick, { capture: true });
}

function closingEvents(tapped: Element): string[] {
  if (tapped.closest('[data-intercept-global-click-exclude="true"]')) return [];
  const open = [...document.querySelectorAll<HTMLElement>('[data-intercept-global-click="true"]')];
  if (open.some((element) => element.contains(tapped))) return [];
  return open.flatMap((element) => element.dataset.targetEvent ?? []);
}
