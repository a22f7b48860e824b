/*
 * Searches customers by a term, by filters or by both, and keeps the input in `digest` and the
 * rows in `expel`. Typing goes through `search`, which waits for a pause before it calls `list`;
 * `list` decides once more whether there is enough to search by and loads the rows with the query
 * that `question` builds. Setting a filter changes only the input, so rows follow when `list` next
 * runs. The timer in `typing` is shared, and whatever changes the term or starts a search cancels
 * it first.
 */
import { FeatureModel } from '../../context/feature_model';
import { searchDebounceInterval } from '../../lib/app_defaults';
import type { SearchType } from '../../lib/customers/customer_records';
import { isDropped } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { receivedOptions } from '../../lib/state_machine/received_options';
import type { OptionsCallback } from '../../lib/state_machine/types';
import { filterOpts } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { type CustomerRow, type CustomersState, NO_CUSTOMERS, SHORTEST_TERM } from './customers_state';

const Requests = Deferrable(FeatureModel<CustomersState>);

/** Finds customers by a term, by filters or by both. */
export abstract class CustomerSearch extends GrowingList(Paginatable(Requests), 'customers', {
  key: 'cust_id',
}) {
  protected state = NO_CUSTOMERS;
  override readonly searchPath = '/vantro/customer_search.php';
  private typing: ReturnType<typeof setTimeout> | undefined;
  /** The filters of the last search. */
  private searchedFilters: Query = {};

  /** Takes a new term and searches once the typing pauses. */
  search(term: string): void {
    // Cancels the timer of the previous keystroke, so a burst of typing ends in a single search.
    // It also resets `awaited`, which is why that is set to true only further down.
    this.take(term);
    // With a shortest term of 5, "Kaver" is searched and "Kave" alone empties the rows. With
    // filters set, "Kave" waits unless the filters have changed since the last search, while an
    // empty term searches by the filters alone.
    if (term.length >= SHORTEST_TERM || (this.isFiltered() && (!term || this.hasOtherFilters()))) {
      this.typing = setTimeout(() => this.list(), searchDebounceInterval);
      this.update(({ expel }) => {
        expel.awaited = true;
      });
    } else if (!this.isFiltered()) {
      this.dropRows([]);
    }
    // Half a term leaves what was found.
  }

  /** Takes the term back. What the filters alone find takes the place of the rows. */
  clear(): void {
    this.take('');
    if (this.isFiltered()) this.list();
    else this.dropRows([]);
  }

  async list(): Promise<void> {
    // `list` is also called directly, and a timer still pending from typing would then search a
    // second time.
    clearTimeout(this.typing);
    this.update(({ expel }) => {
      expel.awaited = false;
    });
    if (this.state.digest.searchTerm.length < SHORTEST_TERM && !this.isFiltered()) {
      this.dropRows([]);
      return;
    }
    // Remembered before the request goes out, so that `hasOtherFilters` compares with what was
    // last asked, whether or not an answer has come.
    this.searchedFilters = this.filters();
    const page = await this.loadRows(this.question());
    // A dropped answer leaves the rows alone. Any other failure empties them, so that the rows of
    // an earlier search don't pass for the result of this one.
    if (page.ok || isDropped(page)) return;
    this.update(({ expel }) => {
      expel.customers = [];
    });
  }

  setSearchType(searchType: SearchType): void {
    this.update(({ digest }) => {
      digest.options.searchType = searchType;
    });
  }

  /** Filters count from the next search on. */
  setSearchFilters(filter: string, value: unknown): void {
    this.update(({ digest: { options } }) => {
      // The second test catches values that are truthy but empty as text: `[]` becomes "" and is
      // stored as null. The number 0 and false count as cleared too, but the string "0" stays.
      options.filters[filter] = value && String(value) ? value : null;
      // An order without a field to sort by would pass for a filter.
      if (!options.filters.sort_by) options.filters.sort_order = null;
    });
  }

  clearFilters(): void {
    this.update(({ digest }) => {
      digest.options = { searchType: 'customer_name', filters: {} };
    });
  }

  /** Gives the states whose names match to the select that asks for them. */
  async getStateNames(text: string, callback: OptionsCallback): Promise<void> {
    const query = { purpose: 'state_name', search_string: text };
    const answer = await this.indexAt<unknown>('/vantro/get_cust_name.php', query);
    // A dropped lookup never calls back, whereas a failed one calls back with no options.
    if (isDropped(answer)) return;
    callback(null, { options: answer.ok ? receivedOptions(answer.value) : [], complete: false });
  }

  protected queryOpts(): Query {
    return this.asked;
  }

  protected override parse(answer: { total_count?: number; customer_list?: CustomerRow[] }): CustomerRow[] {
    this.totalCount = answer.total_count;
    return answer.customer_list ?? [];
  }

  private take(term: string): void {
    clearTimeout(this.typing);
    this.update(({ expel, digest }) => {
      expel.awaited = false;
      digest.searchTerm = term;
    });
  }

  private filters(): Query {
    return filterOpts(this.state.digest.options.filters);
  }

  private isFiltered(): boolean {
    return Object.keys(this.filters()).length > 0;
  }

  private hasOtherFilters(): boolean {
    return JSON.stringify(this.filters()) !== JSON.stringify(this.searchedFilters);
  }

  private question(): Query {
    const { searchTerm, options } = this.state.digest;
    const purpose = searchTerm
      ? { purpose: options.searchType, search_text: searchTerm }
      : { purpose: 'filter' };
    const own = { ...purpose, filter_set: this.isFiltered() };
    // `own` is spread twice: first so that its keys lead the query, and last so that a filter with
    // the same name, such as `purpose`, can't replace its values.
    return { ...own, ...this.filters(), ...own };
  }
}
