import dayjs from 'dayjs';
import { FeatureModel } from '../../context/feature_model';
import type { ReminderType } from '../../lib/customers/reminder_records';
import { Deferrable } from '../../mixins/deferrable';
import type { ReminderCountsState } from './reminder_state';

/** The filters of the list that the counts belong to. One that isn't named at all is sent empty, too. */
interface CountsQuery {
  readonly location?: string | null;
  readonly date?: string | null;
  readonly lead_status?: string | null;
}

type CountsAnswer = Readonly<Partial<Record<ReminderType, number | string | null>>>;

const NONE: ReminderCountsState = { appointments: 0, followups: 0, supports: 0 };
const QUARTER_HOUR = 15 * 60_000;

/** How many reminders there are in each tab. Equal questions share an answer for a quarter of an hour. */
export class ReminderCounts extends Deferrable(FeatureModel<ReminderCountsState>, {
  cache: true,
  showError: false,
}) {
  protected state = NONE;
  override readonly path = '/vantro/get_reminder_summary.php';
  private pending: { readonly question: string } | undefined;

  /** Asks for the counts, unless the same is being asked already. */
  async getCounts({ location, date, lead_status }: CountsQuery): Promise<void> {
    const query = { location, date, lead_status, purpose: 'reminder_count' };
    const question = JSON.stringify(query);
    if (this.pending?.question === question) return;
    const pending = { question };
    this.pending = pending;
    const answer = await this.get<CountsAnswer | null>(query);
    if (this.pending !== pending) return;
    this.pending = undefined;
    if (!answer.ok) return;
    const count = (type: ReminderType) => Number(answer.value?.[type] ?? 0);
    this.replace({
      appointments: count('appointment'),
      followups: count('followup'),
      supports: count('support'),
    });
  }

  /** Forgets what was counted before something changed, answers on their way included. */
  override _flushCache(): void {
    this.pending = undefined;
    this.dropAnswers();
    super._flushCache();
  }

  protected override __cacheSuffix(): string {
    const nearest = Math.round(Date.now() / QUARTER_HOUR) * QUARTER_HOUR;
    return dayjs(nearest).format('DDMMYYYYTHHmm');
  }
}
