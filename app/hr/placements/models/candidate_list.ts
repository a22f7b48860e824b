import type { Candidate, CandidateStatus } from '../../../context/events/placements';
import { FeatureModel } from '../../../context/feature_model';
import { Deferrable } from '../../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../../mixins/growing_list';
import { Paginatable } from '../../../mixins/paginatable';
import { type ChosenDrive, RECRUITMENT_PATH } from './campuses';

export interface CandidateListState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    candidates: readonly Candidate[] | null;
  };
  /** The status whose candidates are listed. */
  readonly selectedData: CandidateStatus | null;
  readonly searchTerm: string;
}

const NO_STATUS: CandidateListState = {
  expel: { ...NOTHING_LISTED, candidates: null },
  selectedData: null,
  searchTerm: '',
};

const Requests = Deferrable(FeatureModel<CandidateListState>);

/** The candidates of one status. */
export class CandidateList extends GrowingList(Paginatable(Requests), 'candidates') {
  protected state = NO_STATUS;
  override readonly searchPath = RECRUITMENT_PATH;
  protected override readonly rowsField = 'candidates';

  /** Chooses whose candidates are listed next. Those of the last status are gone at once. */
  updateSelected(status: CandidateStatus): void {
    this.dropRows(null);
    this.set({ selectedData: status });
  }

  /** The server knows no search, so the phone looks for the text in what it has of the candidates. */
  updateSearchTerm(term: string): void {
    this.set({ searchTerm: term });
  }

  async fetch(drive: ChosenDrive): Promise<void> {
    const status = this.state.selectedData?.id;
    await this.loadRows({ purpose: 'gd_candidates', ...drive, status });
  }

  /** Leaves nothing of one drive, or of one user, to the next. */
  reset(): void {
    this.dropAnswers();
    this.resetPageState();
    this.replace(NO_STATUS);
  }
}
