import { event } from '../event';

export const dealerOrderEntry = {
  initTakeAction: event('app::dealerOrderEntry::initTakeAction'),
  autoSave: event('app::dealerOrderEntry::autoSave'),
  takeAction: event('app::dealerOrderEntry::takeAction'),
  addOrder: event('app::dealerOrderEntry::addOrder'),
  putOrder: event('app::dealerOrderEntry::putOrder'),
  deleteOrder: event('app::dealerOrderEntry::deleteOrder'),
} as const;
