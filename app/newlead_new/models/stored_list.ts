import type { OfflineLeadRecord } from '../../context/events/new_lead';
import type { KeyValueStorage } from '../../lib/storage';
import { recordsIn } from '../../lib/values';

/** The leads under one key of the phone's storage. The storage alone knows them: nothing else is kept. */
export class StoredList {
  private text: string | null = null;
  private leads: readonly OfflineLeadRecord[] = [];

  constructor(
    private readonly storage: KeyValueStorage,
    private readonly key: string,
  ) {}

  /** The same list for as long as the stored one doesn't change. */
  read(): readonly OfflineLeadRecord[] {
    const text = this.storage.getItem(this.key);
    if (text !== this.text) {
      this.text = text;
      this.leads = recordsIn(parsed(text));
    }
    return this.leads;
  }

  /** Tells whether the list was stored. */
  write(leads: readonly OfflineLeadRecord[]): boolean {
    return this.setAsideUnreadable() && this.storage.setItem(this.key, JSON.stringify(leads));
  }

  /** Somebody may still get a lead out of a damaged text, so it makes room under a name of its own. */
  private setAsideUnreadable(): boolean {
    const text = this.storage.getItem(this.key);
    const list = parsed(text);
    if (!text || (Array.isArray(list) && list.length === this.read().length)) return true;
    if (!this.storage.setItem(`${this.key}_unreadable_${Date.now()}`, text)) return false;
    this.storage.removeItem(this.key);
    return true;
  }
}

/** The leads that aren't among the others. Each is known by its time. */
export const without = (
  others: readonly OfflineLeadRecord[],
  leads: readonly OfflineLeadRecord[],
): readonly OfflineLeadRecord[] =>
  leads.filter(({ timestamp }) => !others.some((other) => other.timestamp === timestamp));

function parsed(text: string | null): unknown {
  try {
    return text && JSON.parse(text);
  } catch {
    return undefined;
  }
}
