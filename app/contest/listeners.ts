import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Contest } from './models/contest';

const { contest } = events;

export function ContestListeners(bus: EventBus, model: Contest): void {
  bus.bind(contest.initTakeAction, () => model.init());
  bus.bind(contest.takeAction, () => model.takeAction());
  FormListeners(bus, contest, model.form);
}
