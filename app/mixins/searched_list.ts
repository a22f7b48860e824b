import type { FeatureModel } from '../context/feature_model';
import { searchDebounceInterval } from '../lib/app_defaults';
import type { Constructor } from './deferrable';

const SHORTEST_TERM = 5;

interface List extends FeatureModel<{ digest: { searchTerm: string | null } }> {
  dropAnswers(): void;
  resetPageState(): void;
}

export interface Searched {
  /** Loads the first page for the present term. */
  fetch(): Promise<unknown>;
  /** Searches once the typing pauses, but not for a text that is too short to begin with. */
  search(term: string | null): void;
  /** Drops the search with all that is on its way. */
  reset(): void;
}

/** Gives a list the search of its bar. */
export function SearchedList<Base extends Constructor<List>>(base: Base): Base & Constructor<Searched> {
  abstract class SearchedListModel extends base {
    #typing: ReturnType<typeof setTimeout> | undefined;

    abstract fetch(): Promise<unknown>;

    search(term: string | null): void {
      this.update(({ digest }) => {
        digest.searchTerm = term;
      });
      if (term && term.length < SHORTEST_TERM) return;
      clearTimeout(this.#typing);
      this.#typing = setTimeout(() => this.fetch(), searchDebounceInterval);
    }

    reset(): void {
      clearTimeout(this.#typing);
      this.dropAnswers();
      this.resetPageState();
    }
  }
  return SearchedListModel;
}
