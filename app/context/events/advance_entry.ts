import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const advanceEntry = {
  initTakeAction: event('app::advanceEntry::initTakeAction'),
  autoSave: event<FieldEdit>('app::advanceEntry::autoSave'),
  takeAction: event('app::advanceEntry::takeAction'),
  asyncParams: event<OptionsRequest>('app::advanceEntry::asyncParams'),
} as const;
