import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { Drafts } from '../../daily_reports/models/drafts';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';
import type { KeyValueStorage } from '../../lib/storage';

export interface DevDailyReportState {
  /** Absent until the page is first opened. */
  actionable?: FormState;
  /** A draft is on its way to the server, from the tap on. */
  saving: boolean;
  /** So is the report itself. */
  sending: boolean;
}

const IDLE: DevDailyReportState = { saving: false, sending: false };

const PURPOSE = 'dev_daily_reports';

/** Milliseconds in which the last change of a formatted text reaches the form, before its values are taken. */
const BEFORE_SEND = 1000;
const BEFORE_DRAFT = 750;

/** The daily report of developers: one form, which can also wait on the server until it is complete. */
export class DevDailyReport extends FeatureModel<DevDailyReportState> {
  protected state = IDLE;
  readonly actionable: FormStateMachine;
  private readonly drafts: Drafts;
  /** Settles once no draft is on its way to the server. */
  private savedDraft = Promise.resolve();
  /** What the draft on its way to the server has of those on the phone. */
  private sentDrafts: ReturnType<Drafts['getAll']> | undefined;

  constructor(bus: EventBus, storage: KeyValueStorage) {
    super(bus);
    this.drafts = new Drafts(storage);
    this.actionable = new FormStateMachine({
      context: this,
      path: '/vantro/daily_report_meta_form.php',
      submitPath: '/dcr_submit.php?app=lumora',
      keeps: 'forVisit',
      storage: this.drafts,
      pages: /^#\/dev_daily_report/,
    });
  }

  /** Starts the form anew, with the drafts in it; not while it is on its way, or what was typed would be missing. */
  async init(): Promise<void> {
    if (this.state.saving || this.state.sending) return;
    await this.actionable.init({ options: { purpose: PURPOSE } });
  }

  /** A text box can still report when its form has been sent. */
  localSave(fieldId: string, value: unknown): void {
    if (this.actionable.getField(fieldId)) this.drafts.save(fieldId, value);
  }

  /** Sends the report. */
  async takeAction(): Promise<void> {
    if (this.state.sending) return;
    this.set({ sending: true });
    // The server must not get a draft after the report itself.
    await Promise.all([pause(BEFORE_SEND), this.savedDraft]);
    if (this.bus.closed.aborted) return;
    const sent = this.drafts.getAll();
    await this.actionable.takeAction({
      data: { purpose: PURPOSE },
      success: ({ wasLeft }) => {
        this.drafts.clear(sent);
        this.set({ sending: false });
        if (!wasLeft) this.init();
      },
    });
    this.set({ sending: false });
  }

  /** Has the server keep the report as it is, complete or not. */
  async formSave(): Promise<void> {
    if (this.state.saving || this.state.sending) return;
    this.savedDraft = this.saveDraft();
    await this.savedDraft;
  }

  /** The server has the draft. What was typed since then is on the phone only. */
  deleteLocalStorage(): void {
    this.drafts.clear(this.sentDrafts);
  }

  withSubState(form: FormState): void {
    this.set({ actionable: form });
  }

  private async saveDraft(): Promise<void> {
    this.set({ saving: true });
    await pause(BEFORE_DRAFT);
    if (this.bus.closed.aborted) return;
    this.sentDrafts = this.drafts.getAll();
    await this.actionable.takeAction({
      data: { purpose: 'report_save' },
      skipValidation: true,
      failure: () => {
        // A draft that was held back has been told of already.
        if (this.state.actionable?.submitError) this.bus.trigger(events.ui.alert, NOT_SAVED, 'Info');
      },
    });
    this.set({ saving: false });
  }
}

const NOT_SAVED = 'Problem in saving the draft. Please retry after sometime!';

const pause = (milliseconds: number) => new Promise((next) => setTimeout(next, milliseconds));
