import { event } from '../event';

export const chat = {
  setVisitorDetails: event('app::chat::setVisitorDetails(vistor)'),
  flush: event('app::chat::flush()'),
  updateData: event('app::chat::updateData(data,remote)'),
  initFeedback: event('app::chat::initFeedback'),
  autoSave: event('app::chat::autoSave'),
  takeAction: event('app::chat::takeAction(visitId)'),
  updateSelectedGroup: event('app::chat::updateSelectedGroup(data)'),
} as const;
