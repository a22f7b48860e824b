import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Logistics } from './models/logistics';

const { logistics } = events;

export function LogisticsListeners(bus: EventBus, model: Logistics): void {
  const { list, action, ack } = model;
  bus.bind(logistics.list, () => list.fetch());
  bus.bind(logistics.listMore, () => list.moreRows());
  bus.bind(events.login.switch_user, () => model.reset());

  const { form } = action;
  FormListeners(bus, logistics, form);
  bus.bind(logistics.initTakeAction, () => action.init());
  bus.bind(logistics.takeAction, () => action.takeAction());
  bus.bind(logistics.add, () => form.addLogistics());
  bus.bind(logistics.update, (...edit) => form.updateLogistics(...edit));
  bus.bind(logistics.delete, (lineIndex) => form.deleteLogistics(lineIndex));

  FormListeners(bus, logistics.logisticsAck, ack.form);
  bus.bind(logistics.logisticsAck.initTakeAction, (request) => ack.init(request));
  bus.bind(logistics.logisticsAck.takeAction, () => ack.takeAction());
}
