import { event, silent } from '../event';
import type { OptionsRequest } from './arguments';

/** The inputs of the dialogs that tie a phone number to a customer. */
export type ContactInput = 'chosenCustomer' | 'contact_name' | 'contact_designation' | 'takeActionCustomer';

/** What can be done about a number that belongs to no customer. "personal" is called unofficial. */
export type NumberAction = 'lead' | 'update' | 'presales' | 'personal';

/** What the text is that somebody is searched by: a phone number, or a customer's name or id. */
export type SearchType = 'mobile' | 'cust_name';

/** What an agent of the cloud service chooses to be, by ids of a master list. */
export interface AgentStatusChange {
  readonly status: string | null;
  readonly sub_status: string | null;
  readonly comments: string | null;
}

export interface CallRecord {
  readonly id: string;
  /** "IC" and "OC" for received and dialled calls, "IM" and "OM" for missed ones. */
  readonly call_type: string;
  readonly status?: string | null;
  /** "cloud" for a call that the server connected. */
  readonly call_medium?: string | null;
  /** None when the number belongs to no customer that the server knows. */
  readonly cust_id?: string | null;
  readonly cust_name?: string | null;
  readonly location?: string | null;
  readonly call_date: string;
  /** In seconds. */
  readonly duration?: string | number | null;
  readonly contact_number: string;
  readonly can_take_action?: unknown;
  /** The customer's outlets that share the number. */
  readonly outlets_info?: readonly Outlet[] | null;
  readonly lead_status?: string | null;
  readonly prospect_status?: string | null;
  /** Where the recording is, if there is one. */
  readonly audio_url?: string | null;
  readonly nubra_id?: string | null;
}

export interface Outlet {
  readonly cust_id: string;
  readonly cust_name: string;
  readonly lead_status?: string | null;
  readonly prospect_status?: string | null;
}

export const callHistory = {
  list: event('app::callHistory::list'),
  /** The user has opened the calls, and not those of a daily report. */
  visit: event('app::callHistory::visit'),
  listMore: event('app::callHistory::listMore'),
  refresh: event('app::callHistory::refresh'),
  setDropdownOpen: silent('app::callHistory::setDropdownOpen'),
  toggleHeaderDropdown: silent('app::callHistory::toggleHeaderDropdown'),
  toggleSettings: silent('app::callHistory::toggleSettings'),
  loadSimInfos: silent('app::callHistory::loadSimInfos'),
  addPreferredSim: silent('app::callHistory::addPreferredSim'),
  removePreferredSim: silent('app::callHistory::removePreferredSim'),
  takeAction: event<[phoneNumber: string, action: NumberAction]>('app::callHistory::takeAction'),
  resetContactInfo: event('app::callHistory::resetContactInfo'),
  updateContact: event('app::callHistory::updateContact'),
  autoSaveContactInfo: event<[field: ContactInput, value: string]>('app::callHistory::autoSaveContactInfo'),
  asyncParams: event<OptionsRequest>('app::callHistory::asyncParams'),
  setOutletInfo: event<[call: CallRecord]>('app::callHistory::setOutletInfo'),
  backgroundSync: event('app::callHistory::backgroundSync'),
  updateDateFilter: event<[date: string, purpose?: 'daily_report']>('app::callHistory::updateDateFilter'),
  getAudioURL: event<[call: CallRecord]>('app::callHistory::getAudioURL'),
  getContacts: event<[text: string, searchType?: SearchType]>('app::callHistory::getContacts'),
  cloudCallAgentStatus: event('app::callHistory::cloudCallAgentStatus'),
  updateAgentStatus: event<[change: AgentStatusChange]>('app::callHistory::updateAgentStatus'),
} as const;
