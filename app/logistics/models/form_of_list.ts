import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { Saved } from '../../mixins/write';

export const LOGISTICS_FORM = {
  path: '/vantro/logistics_meta_form.php',
  submitPath: '/vantro/logistics_submit.php',
};

/** Shows the list once a form has been sent. Whoever has gone on meanwhile may be looking at it. */
export const showList =
  (bus: EventBus) =>
  ({ wasLeft }: Saved): void => {
    if (wasLeft) bus.trigger(events.logistics.list);
    else bus.trigger(events.ui.route, '/logistics/index', true);
  };
