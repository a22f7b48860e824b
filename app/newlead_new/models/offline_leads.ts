import type { OfflineLeadRecord } from '../../context/events/new_lead';
import { personsIn } from '../../lib/forms/lead_contacts/persons';
import type { KeyValueStorage } from '../../lib/storage';
import { recordsIn } from '../../lib/values';
import { StoredList, without } from './stored_list';

/** What the server says about one lead of a batch. */
interface LeadSyncResult {
  /** That of the lead, as a text. */
  readonly timestamp: string;
  /** "success", or the lead was refused. */
  readonly status: string;
  readonly message?: unknown;
}

/** The leads that were taken without a network. They belong to the phone, whoever is signed in. */
export class OfflineLeads {
  /** Go out with the next batch. The latest is first. */
  readonly waiting: StoredList;
  /** Stay until the user has corrected them. */
  readonly refused: StoredList;

  constructor(storage: KeyValueStorage) {
    this.waiting = new StoredList(storage, 'offline_created_leads');
    this.refused = new StoredList(storage, 'failed_to_sync');
  }

  get all(): readonly OfflineLeadRecord[] {
    return [...this.waiting.read(), ...this.refused.read()];
  }

  /** Stores a lead, in place of the one that it was made from. Tells whether there was room for it. */
  add(lead: OfflineLeadRecord, edited?: OfflineLeadRecord): boolean {
    const before = edited ? [edited] : [];
    if (!this.waiting.write([lead, ...without(before, this.waiting.read())])) return false;
    if (edited) this.refused.write(without(before, this.refused.read()));
    return true;
  }

  remove(lead: OfflineLeadRecord): void {
    for (const list of [this.waiting, this.refused]) list.write(without([lead], list.read()));
  }

  /** Follows the server's answer to a batch, and gives the refused leads. Those that it doesn't mention go on waiting. */
  settle(answer: unknown): readonly OfflineLeadRecord[] {
    const results = recordsIn<LeadSyncResult>(answer);
    const resultOf = ({ timestamp }: OfflineLeadRecord) => {
      const own = results.filter((result) => result.timestamp === String(timestamp));
      return own.find(({ status }) => status === 'success') ?? own[0];
    };
    const left = this.waiting.read().filter((lead) => resultOf(lead)?.status !== 'success');
    const refused = left.filter(resultOf).map((lead) => ({ ...lead, message: resultOf(lead)?.message }));
    // On a full storage the refused ones wait on, and are refused again.
    const haveMoved = this.refused.write([...refused, ...this.refused.read()]);
    this.waiting.write(haveMoved ? left.filter((lead) => !resultOf(lead)) : left);
    return haveMoved ? refused : [];
  }
}

/** The number, or what else there is, of the person to ask for at the shop. */
export const firstNumberOf = ({ contact_list }: OfflineLeadRecord): string | null =>
  personsIn(contact_list)[0]?.contact_dtl[0]?.contact_info ?? null;
