import { event } from '../event';

export const orderSplits = {
  listMore: event('app::orderSplits::listMore'),
  search: event('app::orderSplits::search'),
  flushCache: event('app::orderSplits::flushCache'),
  refresh: event('app::orderSplits::refresh'),
  list: event('app::orderSplits::list'),
  initTakeAction: event('app::orderSplits::initTakeAction'),
  autoSave: event('app::orderSplits::autoSave'),
  takeAction: event('app::orderSplits::takeAction'),
  addOrder: event('app::orderSplits::addOrder'),
  putOrder: event('app::orderSplits::putOrder'),
  deleteOrder: event('app::orderSplits::deleteOrder'),
} as const;
