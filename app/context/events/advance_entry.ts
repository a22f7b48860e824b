import { event } from '../event';

export const advanceEntry = {
  initTakeAction: event('app::advanceEntry::initTakeAction'),
  autoSave: event('app::advanceEntry::autoSave'),
  takeAction: event('app::advanceEntry::takeAction'),
} as const;
