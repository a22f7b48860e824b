import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { searchDebounceInterval } from '../../lib/app_defaults';
import type { ReminderRow, ReminderType } from '../../lib/customers/reminder_records';
import type { Query } from '../../lib/query_string';
import { filterOpts } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { NO_REMINDERS, type ReminderTabState } from './reminder_state';

const SHORTEST_TERM = 5;

const Requests = Deferrable(FeatureModel<ReminderTabState>);

/** The list of one tab, as its search and filters find it. */
export abstract class ReminderList extends GrowingList(Paginatable(Requests), 'reminders') {
  protected state = NO_REMINDERS;
  override readonly searchPath = '/vantro/get_reminder_summary.php';
  private typing: ReturnType<typeof setTimeout> | undefined;

  constructor(
    bus: EventBus,
    readonly type: ReminderType,
  ) {
    super(bus);
  }

  /** Loads the first page and the counts. Half a search text is no reason to: then the rows stay. */
  async list(): Promise<void> {
    const { outdated, failed } = this.state.expel;
    const { searchTerm, dateString, leadStatus } = this.state.digest;
    if (isTooShort(searchTerm) && !outdated && !failed) return;
    clearTimeout(this.typing);
    this.update(({ expel }) => {
      expel.filtered = Boolean(dateString || leadStatus);
    });
    this.bus.trigger(events.reminders.updateCounts, searchedFor(searchTerm), dateString, leadStatus);
    await this.loadRows(this.question());
  }

  /** Takes a new term and searches once the typing pauses. The same term is searched again if it found nothing. */
  search(term: string): void {
    const { reminders, loading, failed } = this.state.expel;
    const isFound = !failed && (loading || Boolean(reminders?.length));
    if (isFound && term === this.state.digest.searchTerm) return;
    this.take(term);
    this.typing = setTimeout(() => this.list(), searchDebounceInterval);
  }

  /** Takes the term of another tab. The rows go only if others will be asked for in their place. */
  onSearchBroadcast(term: string): void {
    if (term === this.state.digest.searchTerm) return;
    this.take(term);
    if (!isTooShort(term) && term !== (this.asked.location ?? '')) this.clear();
  }

  /** Chooses a date. With a purpose it stands alone, and the list is loaded by it once it is shown. */
  setDateString(date: string | null, purpose?: string | null): void {
    this.update(({ digest }) => {
      digest.dateString = date;
      if (purpose) Object.assign(digest, { tillDate: '', groupId: null, leadStatus: null });
    });
    if (purpose) this.clear();
  }

  setLeadStatus(leadStatus: string | null): void {
    this.update(({ digest }) => {
      digest.leadStatus = leadStatus;
    });
  }

  /** Shows what daily planning has chosen, or no longer. Tells whether that is another choice. */
  setFilterParams(tillDate: string | null, groupId: string | null): boolean {
    const { digest } = this.state;
    if (tillDate === digest.tillDate && groupId === digest.groupId) return false;
    this.update((state) => {
      Object.assign(state.digest, { tillDate, groupId, dateString: '' });
    });
    this.clear();
    return true;
  }

  /** Empties the list, because its rows are no longer what is looked for. */
  clear(): void {
    clearTimeout(this.typing);
    this.dropRows(null);
    this.purgeCache();
  }

  protected queryOpts(): Query {
    return this.asked;
  }

  protected override parse(answer: Record<string, ReminderRow[]> & { total_count?: number }): ReminderRow[] {
    this.totalCount = answer.total_count;
    return answer[`${this.type}_list`] ?? [];
  }

  private take(term: string): void {
    clearTimeout(this.typing);
    this.update(({ digest }) => {
      digest.searchTerm = term;
    });
  }

  private question(): Query {
    const { searchTerm, dateString, tillDate, groupId, leadStatus } = this.state.digest;
    return filterOpts({
      purpose: this.type,
      location: searchedFor(searchTerm),
      date: dateString,
      till_date: groupId && tillDate,
      group_id: tillDate && groupId,
      lead_status: leadStatus,
    });
  }
}

const isTooShort = (term: string): boolean => term.length > 0 && term.length < SHORTEST_TERM;
/** Half a search text finds all. */
const searchedFor = (term: string): string => (isTooShort(term) ? '' : term);
