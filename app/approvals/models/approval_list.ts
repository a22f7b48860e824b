import { FeatureModel } from '../../context/feature_model';
import { searchDebounceInterval } from '../../lib/app_defaults';
import { filterOpts } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { type ApprovalsState, NO_APPROVALS } from './approvals_state';

const SHORTEST_TERM = 5;

const Requests = Deferrable(FeatureModel<ApprovalsState>);

/** What waits for the user's decision, as the search and the filter find it. */
export abstract class ApprovalList extends GrowingList(Paginatable(Requests), 'approvals', {
  key: ['approval_type', 'id'],
}) {
  protected state = NO_APPROVALS;
  override readonly searchPath = '/vantro/get_reminder_summary.php';
  protected override readonly rowsField = 'approval_list';
  private pause: ReturnType<typeof setTimeout> | undefined;

  /** Loads the first page. Half a search text is no reason to, unless there are no rows that could stay. */
  async list(): Promise<void> {
    const { approvals, failed, outdated } = this.state.expel;
    const { searchTerm, filter } = this.state.digest;
    const isHalfTyped = searchTerm.length > 0 && searchTerm.length < SHORTEST_TERM;
    if (isHalfTyped && approvals && !failed && !outdated) return;
    clearTimeout(this.pause);
    const location = isHalfTyped ? '' : searchTerm;
    await this.loadRows(filterOpts({ purpose: 'approval', location, filter }));
  }

  /** The same term is searched again if it found nothing. */
  search(term: string): void {
    if (term === this.state.digest.searchTerm && this.state.expel.approvals?.length) return;
    this.listSoon({ searchTerm: term });
  }

  /** A filter that is set already serves to ask for a missing list. */
  filter(id: string): void {
    if (id === this.state.digest.filter && this.state.expel.approvals) return;
    this.listSoon({ filter: id });
  }

  /** Takes what the user put in, and loads the list once nothing more is put in. */
  private listSoon(input: Partial<ApprovalsState['digest']>): void {
    this.update(({ digest }) => {
      Object.assign(digest, input);
    });
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.list(), searchDebounceInterval);
  }
}
