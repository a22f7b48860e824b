import type { EventBus } from '../../context/bus';
import { FeatureModel } from '../../context/feature_model';
import { isSomebodyElse } from '../../context/session';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import type { KeyValueStorage } from '../../lib/storage';
import type { Saved } from '../../mixins/write';
import { Drafts } from './drafts';
import { REPORT_FORM_PATH } from './report_checks';

const PURPOSE = 'daily_reports';
/** Milliseconds that the user has had the own form open since the last report. Nobody else's report gets them. */
const TIME_SPENT = 'daily_report_time_spent';

/** The form of the day's report. */
export class DailyReportsActionable extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly actionable: FormStateMachine;
  private readonly drafts: Drafts;

  constructor(
    bus: EventBus,
    private readonly storage: KeyValueStorage,
  ) {
    super(bus);
    this.drafts = new Drafts(storage);
    this.actionable = new FormStateMachine({
      context: this,
      path: REPORT_FORM_PATH,
      submitPath: '/vantro/daily_report_submit.php',
      purpose: PURPOSE,
      keeps: 'untilLeft',
      storage: this.drafts,
      pages: /^#\/daily_reports\//,
    });
  }

  initTakeAction(): Promise<void> {
    return this.actionable.init({ id: PURPOSE, type: PURPOSE });
  }

  /** The text box that has the focus reports once more when its form has been sent, and leaves no draft then. */
  localSave(fieldId: string, value: unknown): void {
    if (this.actionable.getField(fieldId)) this.drafts.save(fieldId, value);
  }

  /** `success` runs once the report is sent and its drafts are gone. */
  async takeAction(success: (saved: Saved) => void): Promise<void> {
    const milliseconds = isSomebodyElse() ? 0 : Number(this.storage.getItem(TIME_SPENT)) || 0;
    await this.actionable.takeAction({
      id: PURPOSE,
      custId: 'self',
      type: PURPOSE,
      data: { time_spent_in_secs: milliseconds / 1000 },
      success: (saved) => {
        this.deleteLocalStorage();
        success(saved);
      },
    });
  }

  private deleteLocalStorage(): void {
    this.drafts.clear();
    if (!isSomebodyElse()) this.storage.removeItem(TIME_SPENT);
  }
}
