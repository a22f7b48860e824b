import { event } from '../event';

export const pellwick = {
  initTakeAction: event('app::pellwick::initTakeAction'),
  autoSave: event('app::pellwick::autoSave'),
  takeAction: event('app::pellwick::takeAction'),
  scoreboard: event('app::pellwick::scoreboard'),
} as const;
