import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const contest = {
  initTakeAction: event('app::contest::initTakeAction'),
  autoSave: event<FieldEdit>('app::contest::autoSave'),
  takeAction: event('app::contest::takeAction'),
  asyncParams: event<OptionsRequest>('app::contest::asyncParams'),
} as const;
