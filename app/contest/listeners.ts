/*
 * Sends opening and submitting to the model, and hands the same events to FormListeners together
 * with the model's form.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { EntryForm } from '../lib/state_machine/entry_form';
import { FormListeners } from '../lib/state_machine/form_listeners';

const { contest } = events;

export function ContestListeners(bus: EventBus, model: EntryForm): void {
  bus.bind(contest.initTakeAction, () => model.init());
  bus.bind(contest.takeAction, () => model.takeAction());
  FormListeners(bus, contest, model.form);
}
