import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import type { Saved } from '../../mixins/write';

/**
 * The way back after a form was submitted, as its opener gave it along with the customer. Each form takes the two
 * steps in its own order. Whoever has left the form stays where they are.
 */
export function returnPath(
  bus: EventBus,
  { wayBack: { origin, replayEvent, args = [] } = {} }: Pick<CustomerSummary, 'wayBack'>,
  otherwise: string,
  { wasLeft = false }: Partial<Saved> = {},
) {
  const isAtOpener = () => location.hash.replace(/^#\/?/, '') === origin?.replace(/^\//, '');
  return {
    goBack: () => {
      if (!wasLeft) bus.trigger(events.ui.route, origin || otherwise, true);
    },
    /** Has the opener bring its page up to date. */
    replay: () => {
      if (!origin || !replayEvent || (wasLeft && !isAtOpener())) return;
      bus.trigger<unknown[]>(replayEvent, ...args);
    },
  };
}
