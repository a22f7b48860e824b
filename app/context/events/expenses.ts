import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const expenses = {
  pagination: {
    next: event('app::expenses(forward)'),
  },
  init_take_action: event('app::expenses::initTakeAction(expenseId)'),
  autoSave: event<FieldEdit>('app::expenses::autoSave::takeAction(element|value)'),
  take_action: event('app::expenses::take_action(none)'),
  bypass_to_take_action: event('app::expenses::bypass(summary)'),
  list: event('app::expenses::list(month)'),
  auditLog: event('app::expenses::audit(none)'),
  addCustomerImage: event<[source: string]>('app::expenses::addCustomerImage(src)'),
  removeCustomerImage: event<[index: number]>('app::expenses::removeCustomerImage(index)'),
  fetchApprovals: event('app::expenses::fetchApprovals'),
  asyncParams: event<OptionsRequest>('app::expenses::asyncParams(id,params)'),
  approvals: {
    initTakeAction: event('app::expenses::approvals::initTakeAction'),
    autoSave: event<FieldEdit>('app::expenses::approvals::autoSave'),
    takeAction: event('app::expenses::approvals::takeAction'),
  },
  filter: event('app::expenses::filter'),
} as const;
