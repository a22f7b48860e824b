import dayjs from 'dayjs';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { WindowFilter } from '../../context/events/arguments';
import type { KeyValueStorage } from '../../lib/storage';
import { DailyReportsActionable } from './report_action';
import { ReportChecks } from './report_checks';
import { type DailyReportCard, type InferenceRecord, ReportList } from './report_list';

const today = () => dayjs().format('YYYY-MM-DD');

const MONTH_TO_DATE: WindowFilter = { window: 'mtd' };

/** The figures of an employee's work, and the report on the day. */
export class DailyReports {
  readonly summary: ReportList<DailyReportCard>;
  readonly execution: ReportList<DailyReportCard>;
  readonly inferences: ReportList<InferenceRecord>;
  readonly checks: ReportChecks;
  readonly report: DailyReportsActionable;
  /** The time that the cards of both tabs are about. */
  private filter = MONTH_TO_DATE;
  /** The day on which a report went out, until another one is begun. */
  private filedOn: string | null = null;

  constructor(
    private readonly bus: EventBus,
    storage: KeyValueStorage,
  ) {
    this.summary = new ReportList(bus, '/vantro/daily_report_summary.php');
    this.execution = new ReportList(bus, '/vantro/daily_report_execution_cards.php');
    this.inferences = new ReportList(bus, '/vantro/inference_dtl.php');
    this.checks = new ReportChecks(bus);
    this.report = new DailyReportsActionable(bus, storage);
  }

  getState() {
    const { filter, summary, execution, inferences, checks, report } = this;
    return {
      filter,
      summary: summary.getState(),
      execution: execution.getState(),
      inferences: inferences.getState(),
      checks: checks.getState(),
      report: report.getState().digest.actionable,
      isFiled: this.filedOn === today(),
    };
  }

  /** Loads the cards of one tab. The other tab loads its own when it is next shown. */
  search(cards: ReportList<DailyReportCard>, filter = this.filter): Promise<void> {
    this.filter = filter;
    return cards.fetch(filter);
  }

  /** Inferences are always about the month. */
  infer(): Promise<void> {
    return this.inferences.fetch(MONTH_TO_DATE);
  }

  async takeAction(): Promise<void> {
    await this.report.takeAction(({ wasLeft }) => {
      this.reset();
      this.filedOn = today();
      this.report.actionable.close();
      this.bus.trigger(events.daily_reports.search, MONTH_TO_DATE);
      this.bus.trigger(events.daily_reports.init);
      if (!wasLeft) this.bus.trigger(events.ui.route, '/daily_reports/summary', true);
    });
  }

  /** Takes note of an answer in the report's form: with the first one, the report on another day is begun. */
  noteAnswer(fieldId: string, value: unknown): void {
    if (value && this.report.actionable.getField(fieldId)) this.filedOn = null;
  }

  /** Back to how the app starts. When the user changes, the form sees to itself. */
  reset(): void {
    this.filter = MONTH_TO_DATE;
    this.filedOn = null;
    for (const part of [this.summary, this.execution, this.inferences, this.checks]) part.reset();
  }
}
