import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const quarn_approval = {
  initTakeAction: event('app::quarn_approval::initTakeAction'),
  autoSave: event<FieldEdit>('app::quarn_approval::autoSave'),
  takeAction: event('app::quarn_approval::takeAction'),
  list: event('app::quarn_approval::list'),
  updateTab: event('app""quarn_approval::updateTab'),
  listMore: event('app::quarn_approval::listMore'),
  flushCache: event('app::quarn_approval::flushCache'),
  refresh: event('app::quarn_approval::refresh'),
  asyncParams: event<OptionsRequest>('app::quarn_approval::asyncParams'),
  filter: event('app::quarn_approval::filter(filter)'),
  updateDateFilter: event('app::quarn_approval::updateDateFilter'),
} as const;
