import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';

/**
 * The way back after a form was submitted, as its opener gave it along with the customer. Each form takes the two
 * steps in its own order.
 */
export function returnPath(
  bus: EventBus,
  { origin, replayEvent, args = [] }: Pick<CustomerSummary, 'origin' | 'replayEvent' | 'args'>,
  otherwise: string,
) {
  return {
    goBack: () => bus.trigger(events.ui.route, origin || otherwise, true),
    /** Has the opener bring its page up to date. */
    replay: () => {
      if (origin && replayEvent) bus.trigger<unknown[]>(replayEvent, ...args);
    },
  };
}
