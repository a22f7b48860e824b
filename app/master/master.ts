import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FeatureModel } from '../context/feature_model';
import { failed, isDropped, type Outcome, succeeded } from '../lib/outcome';
import { askCallPermissions } from '../lib/runtime_permissions';
import { type KeyValueStorage, readJson } from '../lib/storage';
import { type Rights, UserAuthorization } from '../lib/user_authorization';
import { shownUser } from '../login/identity';
import { Deferrable } from '../mixins/deferrable';
import {
  byMasterKey,
  type MasterKey,
  type MasterLists,
  type MasterRecord,
  masterKeyOf,
  storageKeyOf,
} from './master_lists';

/** The answer with every master list, and some settings of the user. */
export interface MasterAnswer {
  status?: string;
  values?: MasterRecord[];
  menu_analytics?: unknown;
  [setting: string]: unknown;
}

/** The user's settings in the answer, and the storage keys that their readers know them by. */
const STORED_SETTINGS = {
  chatbot_url: 'chatbot_url',
  user: 'logged_in_user',
  user_type: 'logged_in_user_type',
  call_logger_configurable: 'call_logger_configurable',
  allow_cloud_call: 'allow_cloud_call',
  pincode_mandatory: 'pincode_mandatory',
};

/** The lists that belong to one user. Without an answer the next one has none. */
const RIGHTS = ['authorizedFeatures', 'availableAccounts'] as const;

/** The lists that forms, filters and menus offer, and the user's rights, as loaded for the signed-in user. */
export class MasterStore extends Deferrable(FeatureModel<MasterLists>, { cache: true, showError: false }) {
  override readonly path = '/vantro/get_master_details.php';
  protected state: MasterLists = {};

  constructor(
    private readonly storage: KeyValueStorage,
    bus: EventBus,
  ) {
    super(bus);
  }

  /** The lists by key; those of the last load, until this run of the app has loaded its own. */
  override getState(): MasterLists {
    if (Object.keys(this.state).length === 0) this.state = this.storedLists();
    return this.state;
  }

  /** Loads the lists and the rights of the user who is signed in now. A newer load replaces this one. */
  async init(): Promise<Outcome<MasterAnswer>> {
    this.dropAnswers();
    if (UserAuthorization.makeRoomFor(shownUser(this.storage))) {
      for (const key of RIGHTS) this.store(storageKeyOf(key), undefined);
    }
    this.setSwitching(true);
    const account = this.storage.getItem('activeAccount') ?? '';
    const request = this.get<MasterAnswer | null>({ purpose: 'all_master', account });
    this.loadNewLeadForm();

    const answer = await request;
    if (isDropped(answer)) return answer;
    const outcome = answer.ok ? this.take(answer.value ?? {}) : answer;
    this.setSwitching(false);
    return outcome;
  }

  /** Tries again for a user whose lists did not come. */
  loadMissing(): void {
    if (UserAuthorization.missing) this.init();
  }

  private take(answer: MasterAnswer): Outcome<MasterAnswer> {
    if (answer.status !== 'success') {
      // So that the next load within the hour asks the server again.
      this._flushCache();
      return failed(answer.status ?? 'error', { status: 200, body: answer });
    }
    const received = this.storeLists(listOf(answer.values));
    this.storeSettings(answer);
    this.state = { ...this.storedLists(), ...received };
    const { authorizedFeatures, availableAccounts } = this.state;
    UserAuthorization.updateFeatures((authorizedFeatures?.map ?? {}) as Rights);
    UserAuthorization.updateAccounts(listOf(availableAccounts?.values));
    askCallPermissions();
    return succeeded(answer);
  }

  /** The form by which new leads are taken while there is no network. */
  private async loadNewLeadForm(): Promise<void> {
    const form = await this.indexAt('/vantro/new_lead_meta_form.php', {});
    if (form.ok) this.storage.setItem('new_lead_form', JSON.stringify(form.value));
    else if (!isDropped(form)) console.warn('Failed to load New Lead meta form during masters call');
  }

  /** Keeps each list on the phone, and gives them by key, so that they serve this run on a full storage too. */
  private storeLists(lists: MasterRecord[]): MasterLists {
    const received: Partial<Record<MasterKey, MasterRecord>> = {};
    for (const list of lists) {
      const key = masterKeyOf(String(list.purpose));
      if (!key) continue;
      received[key] = withoutGaps(list);
      this.store(storageKeyOf(key), JSON.stringify(list));
    }
    return received;
  }

  private storedLists(): MasterLists {
    const lists = byMasterKey((key) =>
      withoutGaps(readJson<MasterRecord>(this.storage, storageKeyOf(key), {})),
    );
    return Object.values(lists).some((list) => Object.keys(list).length > 0) ? lists : {};
  }

  private storeSettings(answer: MasterAnswer): void {
    for (const [field, key] of Object.entries(STORED_SETTINGS)) {
      const value = answer[field];
      this.store(key, value === undefined || value === null ? undefined : String(value));
    }
    this.store('server_menus_visit_count', JSON.stringify(answer.menu_analytics));
  }

  /** Without a text the key is removed; so it is on a full storage, where the last user's value would stay. */
  private store(key: string, text: string | undefined): void {
    this.storage.removeItem(key);
    if (text !== undefined) this.storage.setItem(key, text);
  }

  private setSwitching(loading: boolean): void {
    UserAuthorization.setSwitching(loading);
    this.bus.trigger(events.models.changed);
  }
}

/** What the server sent in place of a list counts as an empty one, and its gaps as nothing. */
const listOf = <T>(value: unknown): T[] =>
  Array.isArray(value) ? value.filter((item) => item !== null) : [];

const withoutGaps = (list: MasterRecord): MasterRecord =>
  list.values === undefined ? list : { ...list, values: listOf(list.values) };
