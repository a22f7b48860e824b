import { event } from '../event';

export const approvals = {
  customer_details: event('app::approvals::customer_details(cust_id|key|offset)'),
  detail: event('app::approvals::detail(approval|item)'),
  list: event('app::approvals::list(none)'),
  search: event('app::approvals::search(term)'),
  init_take_action: event('app::approvals::initTakeAction(appointmentId|type)'),
  autoSave: event('app::approvals::autoSave::takeAction(element|value)'),
  take_action: event('app::approvals::take_action(reminder|type)'),
  bypass_to_take_action: event('app::approvals::bypass(summary)'),
  filter: event('app::approvals::filter(filter)'),
  pagination: {
    next: event('app::approvals(forward)'),
  },
} as const;
