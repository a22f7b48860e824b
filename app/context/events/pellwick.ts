import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const pellwick = {
  initTakeAction: event('app::pellwick::initTakeAction'),
  autoSave: event<FieldEdit>('app::pellwick::autoSave'),
  takeAction: event('app::pellwick::takeAction'),
  scoreboard: event('app::pellwick::scoreboard'),
  asyncParams: event<OptionsRequest>('app::pellwick::asyncParams'),
} as const;
