import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const ticketEntry = {
  initTakeAction: event('app::ticketEntry::initTakeAction'),
  autoSave: event<FieldEdit>('app::ticketEntry::autoSave'),
  takeAction: event('app::ticketEntry::takeAction'),
  asyncParams: event<OptionsRequest>('app::ticketEntry::asyncParams(id,params)'),
  list: event('app::ticketEntry::list'),
  listMore: event('app::ticketEntry::listMore'),
  updateSelected: event('app::ticketEntry::updateSelected'),
  flushCache: event('app::ticketEntry::flushCache'),
  toggleOptions: event('app::ticketEntry::toggleOptions'),
  reOpen: event('app::ticketEntry::reOpen'),
  ticketDetail: event('app::ticketEntry::ticketDetail'),
  addCustomerImage: event<[source: string]>('app::ticketEntry::addCustomerImage'),
  removeCustomerImage: event<[index: number]>('app::ticketEntry::removeCustomerImage'),
} as const;
