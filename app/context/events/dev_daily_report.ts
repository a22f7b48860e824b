import { event } from '../event';

export const devDailyReport = {
  initTakeAction: event('app::devDailyReport::initTakeAction'),
  autoSave: event('app::devDailyReport::autoSave'),
  takeAction: event('app::devDailyReport::takeAction'),
  asyncParams: event('app::devDailyReports::asyncParams'),
  localSave: event('app::devDailyReports::localSave'),
  formSave: event('app::devDailyReports::formSave'),
  deleteLocal: event('app::devDailyReports::deleteLocal'),
} as const;
