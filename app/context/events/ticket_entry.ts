import { event } from '../event';

export const ticketEntry = {
  initTakeAction: event('app::ticketEntry::initTakeAction'),
  autoSave: event('app::ticketEntry::autoSave'),
  takeAction: event('app::ticketEntry::takeAction'),
  asyncParams: event('app::ticketEntry::asyncParams(id,params)'),
  list: event('app::ticketEntry::list'),
  listMore: event('app::ticketEntry::listMore'),
  updateSelected: event('app::ticketEntry::updateSelected'),
  flushCache: event('app::ticketEntry::flushCache'),
  toggleOptions: event('app::ticketEntry::toggleOptions'),
  reOpen: event('app::ticketEntry::reOpen'),
  ticketDetail: event('app::ticketEntry::ticketDetail'),
  addCustomerImage: event('app::ticketEntry::addCustomerImage'),
  removeCustomerImage: event('app::ticketEntry::removeCustomerImage'),
} as const;
