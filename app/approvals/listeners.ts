/*
 * Routes the approvals events to the model, and hands the form events to the state machine that
 * the model owns. A change to a customer purges the cached list too.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Approvals } from './models/approvals';

const { approvals } = events;

export function ApprovalsListeners(bus: EventBus, model: Approvals): void {
  bus.bind(approvals.list, () => model.list());
  bus.bind(approvals.search, (term) => model.search(term));
  bus.bind(approvals.filter, (id) => model.filter(id));
  bus.bind(approvals.pagination.next, () => model.moreRows());
  bus.bind(approvals.flushCache, () => model.purgeCache());
  // The rows name the customers.
  bus.bind(events.models.customer_changed, () => model.purgeCache());

  bus.bind(approvals.detail, (approval) => model.show(approval));
  // The event names the customer first, but the model takes the group first.
  bus.bind(approvals.customer_details, (custId, groupKey, loaded) =>
    model.fetchNextPage(groupKey, custId, loaded),
  );
  bus.bind(approvals.bypass_to_take_action, (approval) => model.bypass(approval));
  // The arguments of the event are not passed on. The model opens the form for the approval that
  // detail or bypass_to_take_action put in hand, and does nothing without one.
  bus.bind(approvals.init_take_action, () => model.initTakeAction());
  bus.bind(approvals.take_action, () => model.takeAction());
  bus.bind(approvals.decided, (approval) => model.drop(approval));
  FormListeners(bus, approvals, model.actionable);
}
