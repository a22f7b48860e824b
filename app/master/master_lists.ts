const MASTER_KEYS = [
  'designation',
  'contactType',
  'contactGroup',
  'vertical',
  'leadType',
  'leadStatusList',
  'leadProspectStatus',
  'nextAction',
  'assignFollowup',
  'leadSource',
  'assignToEmployee',
  'escalation',
  'productEdition',
  'product',
  'emotion',
  'usage',
  'customerLifecycle',
  'customerSearchSortOptions',
  'approvalFilter',
  'visitNature',
  'activityType',
  'currentActivityStatus',
  'interestedProducts',
  'leadSubtype',
  'businessType',
  'leadCreatedCategory',
  'severity',
  'priority',
  'custCallType',
  'dataRating',
  'authorizedFeatures',
  'assignList',
  'videoTags',
  'chatGroupMaster',
  'assignToGroup',
  'availableAccounts',
  'countries',
  'asaStatus',
  'timeSpentHours',
  'timeSpentMins',
  'holidaysMaster',
  'eventMaster',
  'cloudCallStatusMaster',
] as const;

export type MasterKey = (typeof MASTER_KEYS)[number];

/** One choice of a master list. Some lists carry more than these two fields. */
export interface MasterEntry {
  readonly id: string;
  readonly name: string;
  readonly [other: string]: unknown;
}

/** A master list as the server sent it. */
export interface MasterRecord {
  /** Names the list. */
  readonly purpose?: string;
  readonly values?: readonly MasterEntry[];
  readonly [other: string]: unknown;
}

/** The master lists by key. A list that was never received is an empty record. */
export type MasterLists = Readonly<Partial<Record<MasterKey, MasterRecord>>>;

/** Two lists are kept under names that differ from their keys, on phones that have them stored. */
const STORED_AS: Partial<Record<MasterKey, string>> = {
  vertical: 'veritical',
  approvalFilter: 'approvalFilters',
};

export const storageKeyOf = (key: MasterKey): string => `fieldDesk.master.${STORED_AS[key] ?? key}`;

/** The master key that a purpose such as "lead_status_list" stands for, if it is one. */
export function masterKeyOf(purpose: string): MasterKey | undefined {
  const name = purpose.trim().replace(/[-_\s]+(.)?/g, (_, next: string = '') => next.toUpperCase());
  return MASTER_KEYS.find((key) => key === name);
}

export const byMasterKey = <T>(value: (key: MasterKey) => T) =>
  Object.fromEntries(MASTER_KEYS.map((key) => [key, value(key)])) as Record<MasterKey, T>;
