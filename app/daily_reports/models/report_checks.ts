import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { Deferrable } from '../../mixins/deferrable';

/** How much is still to be done for the report date, by the kind of work. */
type CheckCounts = Readonly<Record<string, number>>;

export interface ReportChecksState {
  readonly validations: CheckCounts;
  /** The report date, as "2025-03-05". */
  readonly selectedDate: string | null;
  readonly loading: boolean;
  readonly failed: boolean;
}

/** Answers with the report's form too. */
export const REPORT_FORM_PATH = '/vantro/daily_report_meta_form.php';

const NOTHING_CHECKED: ReportChecksState = {
  validations: {},
  selectedDate: null,
  loading: false,
  failed: false,
};

const Requests = Deferrable(FeatureModel<ReportChecksState>);

/** What the user should deal with before the day's report. */
export class ReportChecks extends Requests {
  protected state = NOTHING_CHECKED;
  override readonly path = REPORT_FORM_PATH;

  async validationsCheck(date: string | null): Promise<void> {
    this.dropAnswers();
    if (!date) {
      this.replace({ ...NOTHING_CHECKED, selectedDate: date });
      return;
    }
    this.set({ selectedDate: date, loading: true, failed: false });
    const answer = await this.get<unknown>({ purpose: 'validations_check', date });
    if (isDropped(answer)) return;
    const validations = countsIn(answer.ok && answer.value);
    this.replace({ validations, selectedDate: date, loading: false, failed: !answer.ok });
  }

  reset(): void {
    this.dropAnswers();
    this.replace(NOTHING_CHECKED);
  }
}

/** The server may send its numbers as texts. */
function countsIn(answer: unknown): CheckCounts {
  if (typeof answer !== 'object' || answer === null) return {};
  return Object.fromEntries(Object.entries(answer).map(([check, count]) => [check, Number(count) || 0]));
}
