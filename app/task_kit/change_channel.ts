import type { EventName } from '../context/bus';
import { events } from '../context/events';

/**
 * The event that carries one model's state straight to the views which follow it. The key is the model's
 * identifier, or that with "::" and the name of a part.
 */
export const channelOf = <State>(key: string): EventName<[state: State]> =>
  `${events.models.changed}::${key}`;
