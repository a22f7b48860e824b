import { event } from '../event';
import type { FieldEdit } from './arguments';

export const logistics = {
  initTakeAction: event('app::logistics::initTakeAction'),
  autoSave: event<FieldEdit>('app::logistics::autoSave'),
  takeAction: event('app::logistics::takeAction'),
  add: event('app::logistics::add'),
  update: event('app::logistics::update(index,attribute,value)'),
  delete: event('app::logistics::delete(index)'),
  list: event('app::logistics::list'),
  listMore: event('app::logistics::listMore'),
  flushCache: event('app::logistics::flushCache'),
  refresh: event('app::logistics::refresh'),
  logisticsAck: {
    initTakeAction: event('app::logistics::logisticsAck::initTakeAction'),
    autoSave: event<FieldEdit>('app::logistics::logisticsAck::autoSave'),
    takeAction: event('app::logistics::logisticsAck::takeAction'),
  },
} as const;
