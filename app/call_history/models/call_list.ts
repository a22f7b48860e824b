import type { CallRecord } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { type Failure, isDropped, isOffline } from '../../lib/outcome';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { uploadCallLog } from './upload';

export interface CallListState {
  /** What came from the server. */
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    calls: readonly CallRecord[] | null;
    /** The phone's log is on its way to the server, and the calls will follow. */
    uploading: boolean;
  };
  /** What the user has chosen. */
  readonly digest: {
    /** The day whose calls are listed, as "2025-03-05". Without one the server decides. */
    date: string;
  };
}

const NO_CALLS: CallListState = {
  expel: { ...NOTHING_LISTED, calls: null, uploading: false },
  digest: { date: '' },
};

const Requests = Deferrable(FeatureModel<CallListState>);

/** The user's phone calls, as far as the server knows them. */
export class CallList extends GrowingList(Paginatable(Requests), 'calls') {
  protected state = NO_CALLS;
  override readonly searchPath = '/vantro/get_call_history.php';
  protected override readonly rowsField = 'call_history_list';
  /** The day that the user has chosen. The daily report shows its own for as long as its calls are looked at. */
  private chosenDay = '';
  /** The list is loaded because its page has opened. */
  private isOpening = false;

  /** Has the server learn of the phone's newest calls, and tells whether that worked. */
  async upload(): Promise<boolean> {
    this.setUploading(true);
    const isUploaded = await uploadCallLog();
    this.setUploading(false);
    return isUploaded;
  }

  async fetch({ isOpening = false } = {}): Promise<void> {
    const { date } = this.state.digest;
    this.isOpening = isOpening;
    const answer = await this.loadRows({ date }, date);
    if (!isDropped(answer)) this.isOpening = false;
  }

  updateDateFilter(date: string, purpose?: 'daily_report'): Promise<void> {
    if (!purpose) this.chosenDay = date;
    this.showDay(date);
    return this.fetch();
  }

  /** Lists the calls of the user's own day again, which are still to be asked for. */
  beginVisit(): void {
    if (this.state.digest.date === this.chosenDay) return;
    this.showDay(this.chosenDay);
    this.dropRows(null);
  }

  /**
   * The page also opens after something was saved without a network. A message about that would seem to be about what
   * was saved, and the calls are there as before.
   */
  protected override tellFailure(failure: Failure, isLatest: boolean): void {
    const isAsBefore = this.isOpening && Boolean(this.state.expel.calls?.length);
    if (!isAsBefore || !isOffline(failure)) super.tellFailure(failure, isLatest);
  }

  private showDay(date: string): void {
    this.update(({ digest }) => {
      digest.date = date;
    });
  }

  private setUploading(uploading: boolean): void {
    this.update(({ expel }) => {
      expel.uploading = uploading;
    });
  }
}
