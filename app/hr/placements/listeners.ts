/*
 * Binds the recruitment events to the placements models. What depends on the chosen drive goes
 * through the model as a whole, which knows that drive; the rest goes straight to the part
 * concerned.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FormListeners } from '../../lib/state_machine/form_listeners';
import type { Placements } from './models/placements';

const { placements } = events.hr;

export function PlacementsListeners(bus: EventBus, model: Placements): void {
  const { campuses, candidates, assessment } = model;
  bus.bind(placements.fetchClgDrives, () => campuses.fetchClgDrives());
  bus.bind(placements.saveModel, (select, id) => model.saveModel(select, id));
  bus.bind(placements.gdSummary, () => model.fetchSummary());

  bus.bind(placements.updateSelected, (status) => candidates.updateSelected(status));
  bus.bind(placements.updateSearchTerm, (term) => candidates.updateSearchTerm(term));
  bus.bind(placements.list, () => model.fetchCandidates());
  bus.bind(placements.listMore, () => candidates.moreRows());

  // The arguments are passed on as they come, so when no standing is given, the model fills in the
  // current one.
  bus.bind(placements.initTakeAction, (...args) => model.assess(...args));
  bus.bind(placements.takeAction, () => assessment.takeAction());
  FormListeners(bus, placements, assessment.form);
}
