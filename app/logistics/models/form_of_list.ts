import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { leadToList } from '../../mixins/lead_to_list';
import type { Saved } from '../../mixins/write';

export const LOGISTICS_FORM = {
  path: '/vantro/logistics_meta_form.php',
  submitPath: '/vantro/logistics_submit.php',
};

/** Shows the list once a form has been sent. */
export function showList(bus: EventBus, saved: Saved): void {
  leadToList(bus, saved, events.logistics.list, '/logistics/index');
}
