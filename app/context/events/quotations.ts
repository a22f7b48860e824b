import { event } from '../event';
import type { CustomerSummary, FieldEdit } from './arguments';

export const quotations = {
  initTakeAction: event<[record: CustomerSummary, mode: 'new' | 'edit' | 'approval']>(
    'app::quotations::initTakeAction',
  ),
  autoSave: event<FieldEdit>('app::quotations::autoSave'),
  addOrder: event<[orderType: string]>('app::quotations::addOrder'),
  putOrder:
    event<[orderType: string, lineIndex: number, key: string, value: unknown]>('app::quotations::putOrder'),
  deleteOrder: event<[orderType: string, lineIndex: number]>('app::quotations::deleteOrder'),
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
    autoSave: event<FieldEdit>('app::quotations::convertToOrder::autoSave'),
    takeAction: event('app::quotations::convertToOrder::takeAction'),
  },
} as const;
