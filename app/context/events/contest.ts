import { event } from '../event';

export const contest = {
  initTakeAction: event('app::contest::initTakeAction'),
  autoSave: event('app::contest::autoSave'),
  takeAction: event('app::contest::takeAction'),
  asyncParams: event('app::contest::asyncParams'),
} as const;
