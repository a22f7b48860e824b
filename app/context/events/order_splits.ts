import { event } from '../event';
import type { FieldEdit } from './arguments';

export const orderSplits = {
  listMore: event('app::orderSplits::listMore'),
  search: event('app::orderSplits::search'),
  flushCache: event('app::orderSplits::flushCache'),
  refresh: event('app::orderSplits::refresh'),
  list: event('app::orderSplits::list'),
  initTakeAction: event('app::orderSplits::initTakeAction'),
  autoSave: event<FieldEdit>('app::orderSplits::autoSave'),
  takeAction: event('app::orderSplits::takeAction'),
  addOrder: event('app::orderSplits::addOrder'),
  putOrder: event<[lineIndex: number, attribute: string, value: unknown]>('app::orderSplits::putOrder'),
  deleteOrder: event<[lineIndex: number]>('app::orderSplits::deleteOrder'),
} as const;
