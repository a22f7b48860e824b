import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Logistics as Materials } from '../lib/forms/logistics/logistics';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Logistics } from './models/logistics';

const { logistics } = events;
/** The field for what is asked for. */
const MATERIALS = 'logistics';

export function LogisticsListeners(bus: EventBus, model: Logistics): void {
  const { list, action, ack } = model;
  bus.bind(logistics.list, () => list.fetch());
  bus.bind(logistics.listMore, () => list.moreRows());

  const { form } = action;
  FormListeners(bus, logistics, form);
  bus.bind(logistics.initTakeAction, () => action.init());
  bus.bind(logistics.takeAction, () => action.takeAction());
  const change = (edit: (materials: Materials) => void) => form.change(MATERIALS, edit);
  bus.bind(logistics.add, () => change((materials) => materials.addLogistics()));
  bus.bind(logistics.update, (...edit) => change((materials) => materials.updateLogistics(...edit)));
  bus.bind(logistics.delete, (lineIndex) => change((materials) => materials.deleteLogistics(lineIndex)));

  FormListeners(bus, logistics.logisticsAck, ack.form);
  bus.bind(logistics.logisticsAck.initTakeAction, (request) => ack.init(request));
  bus.bind(logistics.logisticsAck.takeAction, () => ack.takeAction());
}
