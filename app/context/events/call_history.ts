import { event } from '../event';

/** The inputs of the dialogs that tie a phone number to a customer. */
type ContactInput = 'chosenCustomer' | 'contact_name' | 'contact_designation' | 'takeActionCustomer';

export const callHistory = {
  list: event('app::callHistory::list'),
  listMore: event('app::callHistory::listMore'),
  refresh: event('app::callHistory::refresh'),
  setDropdownOpen: event<[rowIndex?: number | null]>('app::callHistory::setDropdownOpen'),
  toggleHeaderDropdown: event('app::callHistory::toggleHeaderDropdown'),
  toggleSettings: event('app::callHistory::toggleSettings'),
  loadSimInfos: event('app::callHistory::loadSimInfos'),
  addPreferredSim: event('app::callHistory::addPreferredSim'),
  removePreferredSim: event('app::callHistory::removePreferredSim'),
  takeAction: event<[phoneNumber: string, action: 'lead' | 'update' | 'presales' | 'personal']>(
    'app::callHistory::takeAction',
  ),
  resetContactInfo: event('app::callHistory::resetContactInfo'),
  updateContact: event('app::callHistory::updateContact'),
  autoSaveContactInfo: event<[field: ContactInput, value: string]>('app::callHistory::autoSaveContactInfo'),
  setOutletInfo: event<[call: unknown]>('app::callHistory::setOutletInfo'),
  backgroundSync: event('app::callHistory::backgroundSync'),
  updateDateFilter: event<[date: string]>('app::callHistory::updateDateFilter'),
  getAudioURL: event<[call: unknown]>('app::callHistory::getAudioURL'),
  getContacts: event<[text: string, searchType?: 'mobile' | 'cust_name']>('app::callHistory::getContacts'),
  cloudCallAgentStatus: event('app::callHistory::cloudCallAgentStatus'),
  updateAgentStatus: event<[status: { status: string; sub_status: string; comments: string }]>(
    'app::callHistory::updateAgentStatus',
  ),
} as const;
