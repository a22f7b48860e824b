import type { EventBus } from '../context/bus';
import { events } from '../context/events';

const today = () => new Date().toDateString();

/** Tells of a new day once the user comes back to the app or opens a page on it. Nothing changes under the fingers. */
export function followDays(bus: EventBus): void {
  let day = today();
  const look = () => {
    if (document.hidden || day === today()) return;
    day = today();
    bus.trigger(events.models.day_changed);
  };
  document.addEventListener('visibilitychange', look);
  bus.bind(events.ui.render, (_state, isRedrawn) => {
    if (!isRedrawn) look();
  });
}
