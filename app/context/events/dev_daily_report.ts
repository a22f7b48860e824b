import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

export const devDailyReport = {
  initTakeAction: event('app::devDailyReport::initTakeAction'),
  autoSave: event<FieldEdit>('app::devDailyReport::autoSave'),
  takeAction: event('app::devDailyReport::takeAction'),
  asyncParams: event<OptionsRequest>('app::devDailyReports::asyncParams'),
  localSave: event<FieldEdit>('app::devDailyReports::localSave'),
  formSave: event('app::devDailyReports::formSave'),
  deleteLocal: event('app::devDailyReports::deleteLocal'),
} as const;
