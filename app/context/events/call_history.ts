import { event } from '../event';

export const callHistory = {
  list: event('app::callHistory::list'),
  listMore: event('app::callHistory::listMore'),
  refresh: event('app::callHistory::refresh'),
  setDropdownOpen: event('app::callHistory::setDropdownOpen'),
  toggleHeaderDropdown: event('app::callHistory::toggleHeaderDropdown'),
  toggleSettings: event('app::callHistory::toggleSettings'),
  loadSimInfos: event('app::callHistory::loadSimInfos'),
  addPreferredSim: event('app::callHistory::addPreferredSim'),
  removePreferredSim: event('app::callHistory::removePreferredSim'),
  takeAction: event('app::callHistory::takeAction'),
  resetContactInfo: event('app::callHistory::resetContactInfo'),
  updateContact: event('app::callHistory::updateContact'),
  autoSaveContactInfo: event('app::callHistory::autoSaveContactInfo'),
  setOutletInfo: event('app::callHistory::setOutletInfo'),
  backgroundSync: event('app::callHistory::backgroundSync'),
  updateDateFilter: event('app::callHistory::updateDateFilter'),
  getAudioURL: event('app::callHistory::getAudioURL'),
  getContacts: event('app::callHistory::getContacts'),
  cloudCallAgentStatus: event('app::callHistory::cloudCallAgentStatus'),
  updateAgentStatus: event('app::callHistory::updateAgentStatus'),
} as const;
