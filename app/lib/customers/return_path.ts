import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { isFormWaiting } from '../../mixins/way_back';
import type { Saved } from '../../mixins/write';
import { router } from '../../routes';

/**
 * The way back after a form was submitted, as its opener gave it along with the customer. Each form takes the two
 * steps in its own order. Whoever has left the form stays where they are.
 *
 * Without an opener's page, another one takes the place of the form: the user didn't come from there, and may have left
 * something unfinished on the way.
 */
export function returnPath(
  bus: EventBus,
  { wayBack: { origin, replayEvent, args = [] } = {} }: Pick<CustomerSummary, 'wayBack'>,
  otherwise: string,
  { wasLeft = false }: Partial<Saved> = {},
) {
  return {
    goBack: () => {
      if (wasLeft) return;
      if (origin || isFormWaiting()) bus.trigger(events.ui.route, origin || otherwise, true);
      else router.setRoute(otherwise, { replace: true });
    },
    /** Has the opener bring its page up to date, and what is in sight if the user has left the form. */
    replay: () => {
      if (origin && replayEvent) bus.trigger<unknown[]>(replayEvent, ...args);
      if (wasLeft) bus.trigger(events.models.page_outdated);
    },
  };
}
