/*
 * Ties the dealers' events to the models, so that a view can trigger an event without holding a
 * model. Each handler passes on to one method of one model, and the models keep the state that
 * results.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Dealers } from './models/dealers';

const { dealers } = events;

export function DealersListeners(bus: EventBus, model: Dealers): void {
  const { dashboard, dealerCustomersList: list, dealerAction, alrAllocation } = model;
  bus.bind(dealers.cards, () => dashboard.fetch());
  bus.bind(dealers.setLoading, (isSendingFile) => dashboard.setLoading(isSendingFile));

  bus.bind(dealers.updateData, (card) => list.updateData(card));
  bus.bind(dealers.list, () => list.fetch());
  bus.bind(dealers.listMore, () => list.moreRows());
  bus.bind(dealers.updateTab, (tab) => list.selectTab(tab));
  bus.bind(dealers.filter, (days) => list.filter(days));
  // Triggered by showLists before it leads to the lists, which are kept with a cache.
  bus.bind(dealers.flushCache, () => list._flushCache());

  bus.bind(dealers.initTakeAction, (customer) => dealerAction.init(customer));
  bus.bind(dealers.takeAction, () => dealerAction.takeAction());
  bus.bind(dealers.licenseAction, (customer) => alrAllocation.open(customer));
  bus.bind(dealers.allocate, () => alrAllocation.allocateALR());
  // The form's events come from the same group, for the form inside DealerAction.
  FormListeners(bus, dealers, dealerAction.form);
}
