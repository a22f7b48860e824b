import type { SearchType } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { handleCollations, searchDebounceInterval } from '../../lib/app_defaults';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

/** A customer who can be called, or somebody there. */
interface ContactMatch {
  /** The customer's id. */
  readonly lead_code: string;
  readonly cust_name?: string | null;
  readonly contacts?: readonly CustomerPhone[] | null;
}

export interface CustomerPhone {
  readonly contact_no: string;
  readonly contact_name?: string | null;
}

export interface ContactSearchState {
  readonly contacts: readonly ContactMatch[];
  readonly loading: boolean;
}

const NOBODY: ContactSearchState = { contacts: [], loading: false };
const SHORTEST_TEXT = 5;

/** Finds whom the user wants to call. The same question is answered from memory for an hour. */
export class ContactSearch extends Deferrable(FeatureModel<ContactSearchState>, { cache: true }) {
  protected state = NOBODY;
  override readonly searchPath = '/vantro/get_cust_for_contact.php';
  private typing: ReturnType<typeof setTimeout> | undefined;

  /** Searches once the typing pauses. Half a text leaves what was found, and no text nothing. */
  getContacts(text: string, searchType?: SearchType): void {
    const sought = String(handleCollations(text));
    clearTimeout(this.typing);
    if (!sought) this.clear();
    else if (sought.length >= SHORTEST_TEXT) {
      this.typing = setTimeout(() => this.search(sought, searchType), searchDebounceInterval);
    }
  }

  private clear(): void {
    this.dropAnswers();
    this.replace(NOBODY);
  }

  private async search(search_text: string, search_type: SearchType | undefined): Promise<void> {
    this.set({ loading: true });
    const answer = await this.index({ purpose: 'get_cust_list', search_text, search_type });
    if (isDropped(answer)) return;
    this.replace({ contacts: answer.ok ? recordsIn(answer.value) : this.state.contacts, loading: false });
  }
}
