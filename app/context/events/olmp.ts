import { event } from '../event';

export const olmp = {
  initTakeAction: event('app::olmp::initTakeAction'),
  autoSave: event('app::olmp::autoSave'),
  takeAction: event('app::olmp::takeAction'),
  list: event('app::olmp::list'),
  flushCache: event('app::olmp::flushCache'),
  refresh: event('app::olmp::refresh'),
  asyncParams: event('app::olmp::asyncParams'),
} as const;
