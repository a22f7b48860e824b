/*
 * Ties the events of the feature to its two models, the form for feedback and the scoreboard.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Pellwick } from './models/pellwick';

const { pellwick } = events;

export function PellwickListeners(bus: EventBus, { feedback, scoreboard }: Pellwick): void {
  bus.bind(pellwick.initTakeAction, () => feedback.init());
  bus.bind(pellwick.takeAction, () => feedback.takeAction());
  // The shared listeners get the inner form, while opening and submitting go through the entry
  // around it.
  FormListeners(bus, pellwick, feedback.form);
  bus.bind(pellwick.scoreboard, () => scoreboard.fetch());
}
