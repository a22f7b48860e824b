import { event } from '../event';

export const quotations = {
  initTakeAction: event('app::quotations::initTakeAction'),
  autoSave: event('app::quotations::autoSave'),
  addOrder: event('app::quotations::addOrder'),
  putOrder: event('app::quotations::putOrder'),
  deleteOrder: event('app::quotations::deleteOrder'),
  refreshOrders: event('app::quotations::refreshOrders'),
  takeAction: event('app::quotations::takeAction'),
  list: event('app::quotations::list'),
  listMore: event('app::quotations::listMore'),
  search: event('app::quotations::search'),
  toggleCTOR: event('app::quotations::toggleCTOR'),
  refresh: event('app::quotations::refresh'),
  flushCache: event('app::quotations::flushCache'),
  getCancelled: event('app::quotations::getCancelled'),
  showCancelledQuot: event('app::quotations::showCancelledQuot'),
  convertToOrder: {
    initTakeAction: event('app::quotations::convertToOrder::initTakeAction'),
    autoSave: event('app::quotations::convertToOrder::autoSave'),
    takeAction: event('app::quotations::convertToOrder::takeAction'),
  },
} as const;
