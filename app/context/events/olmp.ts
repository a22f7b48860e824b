import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const olmp = {
  initTakeAction: event<[purpose: string, requestId?: string]>('app::olmp::initTakeAction'),
  autoSave: event<FieldEdit>('app::olmp::autoSave'),
  takeAction: event('app::olmp::takeAction'),
  list: event<[page: string]>('app::olmp::list'),
  flushCache: event('app::olmp::flushCache'),
  refresh: event('app::olmp::refresh'),
  asyncParams: event<OptionsRequest>('app::olmp::asyncParams'),
} as const;
