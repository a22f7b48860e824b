import { isSomebodyElse } from '../../context/session';
import { type KeyValueStorage, readList } from '../../lib/storage';

/** The ids of the fields that have a draft, one entry for each save. */
const SAVED_FIELDS = 'locallySavedFields';

/**
 * Half-filled fields of the daily reports, as JSON under the fields' ids. Both reports share them. They are the
 * signed-in user's own, and out of reach while the user acts as another employee.
 *
 *     const drafts = new Drafts(storage);
 *     const form = new FormStateMachine({ …, storage: drafts });
 *     drafts.save('remarks', 'Two demos');
 */
export class Drafts implements KeyValueStorage {
  constructor(private readonly storage: KeyValueStorage) {}

  save(fieldId: string, value: unknown): boolean {
    return this.setItem(fieldId, JSON.stringify(value ?? null));
  }

  /** What there is now, to be handed to `clear` once the server has it. */
  getAll(): ReadonlyMap<string, string | null> {
    return new Map(this.fieldIds().map((id) => [id, this.getItem(id)]));
  }

  /** Removes all drafts or, of those given, the ones that the user has not changed since. */
  clear(sent?: ReadonlyMap<string, string | null>): void {
    if (isSomebodyElse()) return;
    const isChanged = (id: string) => sent !== undefined && sent.get(id) !== this.getItem(id);
    const ids = [...new Set(this.fieldIds())];
    const changed = ids.filter(isChanged);
    for (const id of ids) if (!changed.includes(id)) this.storage.removeItem(id);
    if (changed.length > 0) this.storage.setItem(SAVED_FIELDS, JSON.stringify(changed));
    else this.storage.removeItem(SAVED_FIELDS);
  }

  getItem(fieldId: string): string | null {
    return hasDrafts(fieldId) ? this.storage.getItem(fieldId) : null;
  }

  /** The list comes first, so that no draft stays behind which it doesn't name. */
  setItem(fieldId: string, text: string): boolean {
    return (
      hasDrafts(fieldId) &&
      this.storage.setItem(SAVED_FIELDS, JSON.stringify([...this.fieldIds(), fieldId])) &&
      this.storage.setItem(fieldId, text)
    );
  }

  removeItem(fieldId: string): void {
    if (hasDrafts(fieldId)) this.storage.removeItem(fieldId);
  }

  private fieldIds(): string[] {
    return readList<unknown>(this.storage, SAVED_FIELDS)
      .map(String)
      .filter((id) => !isOwnKey(id));
  }
}

const hasDrafts = (fieldId: string): boolean => !isOwnKey(fieldId) && !isSomebodyElse();

/**
 * What the app itself keeps under names that a field could have. Such a field must neither overwrite nor remove it.
 * The list is closed: whatever is new has a dot in its name.
 */
const OWN_KEYS = new Set([
  SAVED_FIELDS,
  'activeAccount',
  'allow_cloud_call',
  'call_logger_configurable',
  'chatbot_url',
  'client_menus_visit_count',
  'daily_report_time_spent',
  'jobs',
  'last_cloud_call',
  'logged_in_user',
  'logged_in_user_type',
  'new_lead_form',
  'partnerRefused',
  'partnerTriedLogin',
  'partnerWaitMsg',
  'partnerWaitingForLogin',
  'partnerWelcomeMsg',
  'passwordHidden',
  'pincode_mandatory',
  'registeredPartner',
  'registeredPartnerDetails',
  'server_menus_visit_count',
  'task_manager_url',
  'tm_cust_id',
  'unsaved_answers',
  'user_account_alias',
  'user_id',
  'user_id_alias',
  'user_mailId',
  'user_mobileNumber',
]);
/** Leads that could not be read, and other users' comments on themselves, are kept aside under longer names. */
const OWN_NAMES = /[.:/]|^(offline_created_leads|failed_to_sync)|self_comments/;

const isOwnKey = (key: string): boolean => OWN_KEYS.has(key) || OWN_NAMES.test(key);
