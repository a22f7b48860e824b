import { FeatureModel } from '../../context/feature_model';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { SearchedList } from '../../mixins/searched_list';
import type { QuotationListRow } from './quotation_records';

export interface QuotationListState {
  /** What came from the server. */
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    quotations: readonly QuotationListRow[] | null;
    /** The rows are cancelled quotations, whatever is chosen by now. */
    areCancelled: boolean;
  };
  /** What the user put in. One of the filters at most is on. */
  readonly digest: {
    searchTerm: string | null;
    /** Those that have become orders are included. */
    includeCTOR: boolean;
    cancelled: boolean;
  };
}

const NO_QUOTATIONS: QuotationListState = {
  expel: { ...NOTHING_LISTED, quotations: null, areCancelled: false },
  digest: { searchTerm: null, includeCTOR: false, cancelled: false },
};

const Requests = Deferrable(FeatureModel<QuotationListState>, { cache: true });

/** The user's quotations, as the search and the filters find them. */
export class QuotationList extends SearchedList(GrowingList(Paginatable(Requests), 'quotations')) {
  protected state = NO_QUOTATIONS;
  override readonly searchPath = '/vantro/quotation_list.php';
  protected override readonly rowsField = 'quotation_list';

  override async fetch(): Promise<void> {
    const { searchTerm, includeCTOR, cancelled } = this.state.digest;
    const answer = await this.loadRows({ search_text: searchTerm, include_ctor: includeCTOR, cancelled });
    if (!answer.ok) return;
    this.update(({ expel }) => {
      expel.areCancelled = cancelled;
    });
  }

  refresh(): Promise<void> {
    this._flushCache();
    return this.fetch();
  }

  toggleCTOR(): Promise<void> {
    return this.filter({ includeCTOR: !this.state.digest.includeCTOR, cancelled: false });
  }

  getCancelled(): Promise<void> {
    return this.filter({ includeCTOR: false, cancelled: !this.state.digest.cancelled });
  }

  /** Counts from the next time that the list is loaded. */
  resetCancelled(): void {
    this.update(({ digest }) => {
      digest.cancelled = false;
    });
  }

  private filter(filters: Pick<QuotationListState['digest'], 'includeCTOR' | 'cancelled'>): Promise<void> {
    this.update(({ digest }) => {
      Object.assign(digest, filters);
    });
    return this.fetch();
  }
}
