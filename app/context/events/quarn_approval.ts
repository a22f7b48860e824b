import { silent } from '../event';

export const quarn_approval = {
  initTakeAction: silent('app::quarn_approval::initTakeAction'),
  autoSave: silent('app::quarn_approval::autoSave'),
  takeAction: silent('app::quarn_approval::takeAction'),
  list: silent('app::quarn_approval::list'),
  updateTab: silent('app""quarn_approval::updateTab'),
  listMore: silent('app::quarn_approval::listMore'),
  flushCache: silent('app::quarn_approval::flushCache'),
  refresh: silent('app::quarn_approval::refresh'),
  asyncParams: silent('app::quarn_approval::asyncParams'),
  filter: silent('app::quarn_approval::filter(filter)'),
  updateDateFilter: silent('app::quarn_approval::updateDateFilter'),
} as const;
