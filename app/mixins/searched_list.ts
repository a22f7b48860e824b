import type { FeatureModel } from '../context/feature_model';
import { searchDebounceInterval } from '../lib/app_defaults';
import type { Constructor } from './deferrable';

interface List extends FeatureModel<{ digest: { searchTerm: string | null } }> {}

export interface Searched {
  /** Loads the first page for the present term. */
  fetch(): Promise<unknown>;
  /** Searches when the typing says so. */
  search(term: string | null): void;
}

/** When a text is searched: "as before" leaves a search that waits for a pause to find the text as it is then. */
type Moment = 'at once' | 'after a pause' | 'never' | 'as before';
type Typing = (term: string | null) => Moment;

/** For a list that is there before its search. */
const fromFiveLetters: Typing = (term) => (!term || term.length >= 5 ? 'after a pause' : 'as before');

/** For a list below a `ListSearchHeader`, which loads it by a search without a text. */
export const fromThreeLetters: Typing = (term) => {
  if (!term) return 'at once';
  return term.length >= 3 ? 'after a pause' : 'never';
};

/** Gives a list the search of its bar. */
export function SearchedList<Base extends Constructor<List>>(
  base: Base,
  momentFor: Typing = fromFiveLetters,
): Base & Constructor<Searched> {
  abstract class SearchedListModel extends base {
    #typing: ReturnType<typeof setTimeout> | undefined;

    abstract fetch(): Promise<unknown>;

    search(term: string | null): void {
      this.update(({ digest }) => {
        digest.searchTerm = term;
      });
      const moment = momentFor(term);
      if (moment === 'as before') return;
      clearTimeout(this.#typing);
      if (moment === 'at once') this.fetch();
      if (moment === 'after a pause') this.#typing = setTimeout(() => this.fetch(), searchDebounceInterval);
    }
  }
  return SearchedListModel;
}
