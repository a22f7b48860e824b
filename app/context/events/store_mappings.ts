import { event } from '../event';
import type { FieldEdit } from './arguments';

export const storeMappings = {
  list: event('app::storeMappings::list'),
  listMore: event('app::storeMappings::listMore'),
  setDropdownOpen: event('app::storeMappings::setDropdownOpen'),
  initTakeAction: event('app::storeMappings::initTakeAction'),
  takeAction: event('app::storeMappings::takeAction'),
  autoSave: event<FieldEdit>('app::storeMappings::autoSave'),
  flushCache: event('app::storeMappings::flushCache'),
  refresh: event('app::storeMappings::refresh'),
} as const;
