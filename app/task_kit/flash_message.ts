import type { EventBus } from '../context/bus';
import { events } from '../context/events';

/**
 * Keeps the short message about what has just been done, such as "Task Created!", until it has been shown. It
 * outlives the page that triggered it, and isn't for the next user.
 */
export function start(bus: EventBus) {
  let message = '';
  const keep = (text: string) => {
    message = text;
    bus.trigger(events.models.changed);
  };
  const drop = () => keep('');
  bus.bind(events.flash.show, keep);
  bus.bind(events.flash.hide, drop);
  return { getState: () => message };
}
