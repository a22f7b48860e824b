import { event } from '../event';
import type { CustomerSummary, DetailPage, FieldEdit } from './arguments';

export const approvals = {
  customer_details: event<DetailPage>('app::approvals::customer_details(cust_id|key|offset)'),
  detail: event('app::approvals::detail(approval|item)'),
  list: event('app::approvals::list(none)'),
  search: event<[term: string]>('app::approvals::search(term)'),
  init_take_action: event<[id: string, approvalType?: string, custId?: string]>(
    'app::approvals::initTakeAction(appointmentId|type)',
  ),
  autoSave: event<FieldEdit>('app::approvals::autoSave::takeAction(element|value)'),
  take_action: event<[approval: CustomerSummary]>('app::approvals::take_action(reminder|type)'),
  bypass_to_take_action: event<[approval: CustomerSummary]>('app::approvals::bypass(summary)'),
  filter: event('app::approvals::filter(filter)'),
  pagination: {
    next: event('app::approvals(forward)'),
  },
} as const;
