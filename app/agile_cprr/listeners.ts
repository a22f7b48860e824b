/*
 * Routes the bus events of this feature to the methods of its two models, so that the views can
 * trigger an event without holding a model.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { AgileCPRR } from './models/agile_cprr';

const { agileCPRR } = events;

export function AgileCPRRListeners(bus: EventBus, model: AgileCPRR): void {
  const { assessments, history } = model;
  bus.bind(agileCPRR.getDetails, (type) => assessments.getDetails(type));
  bus.bind(agileCPRR.updateAlert, (state) => assessments.updateAlert(state));
  bus.bind(agileCPRR.submitKPI, (...submission) => assessments.submitKPI(...submission));
  // The own form sends 'self' ahead of the text, and the model takes the text alone.
  bus.bind(agileCPRR.updateKPI, (_self, value) => assessments.updateKPI(value));
  bus.bind(agileCPRR.updateEditedComments, (...edit) => assessments.updateEditedComments(...edit));
  bus.bind(agileCPRR.getHistory, (...asked) => history.getHistory(...asked));
}
