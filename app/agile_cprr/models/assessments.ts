import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { AssessmentType, EditedAssessment } from '../../context/events/agile_cprr';
import { FeatureModel } from '../../context/feature_model';
import { isDropped, refusalText } from '../../lib/outcome';
import { typedText } from '../../lib/plain_text';
import { textOf } from '../../lib/state_machine/accepted_form';
import { submissionAnswer } from '../../lib/state_machine/submission_steps';
import type { KeyValueStorage } from '../../lib/storage';
import { Deferrable, presentUser } from '../../mixins/deferrable';
import { type AssessmentDetails, isDeclared, readDetails } from './assessment_records';
import { DeclarationDrafts } from './declaration_drafts';

export interface AssessmentsState {
  /** Which assessment the page is about. */
  readonly purpose: AssessmentType | null;
  /** Null until it has come. The user's own value is in it as it is typed. */
  readonly data: AssessmentDetails | null;
  readonly loading: boolean;
  /** A value is on its way to the server. */
  readonly saving: boolean;
  /** Empty while the dialog is open. */
  readonly alertVisible: '' | 'hidden';
  /** What is being written in the dialog. */
  readonly editedComments: string;
  /** What the user is writing about the own value that is still to be declared. */
  readonly selfComments: string;
}

const NOTHING_LOADED: AssessmentsState = {
  purpose: null,
  data: null,
  loading: false,
  saving: false,
  alertVisible: 'hidden',
  editedComments: '',
  selfComments: '',
};

/** The rights that let a user declare or approve while acting as another employee. */
const FEATURES: Record<AssessmentType, string> = { kpi: 'agile_cprr', arp: 'arp' };

/** The user's own KPI or ARP, and those that the user approves. */
export class Assessments extends Deferrable(FeatureModel<AssessmentsState>, {
  cache: false,
  showError: true,
}) {
  protected state = NOTHING_LOADED;
  override readonly searchPath = '/vantro/agile_cprr.php';
  private readonly drafts: DeclarationDrafts;
  /** Another one with each visit to a page. */
  private visit = {};

  constructor(bus: EventBus, storage: KeyValueStorage) {
    super(bus);
    this.drafts = new DeclarationDrafts(storage);
  }

  async getDetails(purpose: AssessmentType): Promise<void> {
    this.dropAnswers();
    this.visit = {};
    const { saving } = this.state;
    this.replace({ ...NOTHING_LOADED, purpose, saving, loading: true });
    const answer = await this.index<unknown>({ type: purpose });
    if (isDropped(answer)) return;
    this.update((state) => {
      state.loading = false;
      if (!answer.ok) return;
      const data = readDetails(answer.value);
      const draft = this.drafts.read(purpose);
      const value = (!isDeclared(data) && draft.value) || data.self_kpi;
      state.data = castDraft({ ...data, self_kpi: value });
      state.selfComments = draft.comments || typedText(data.comments);
    });
  }

  /** Declares the user's own value, or sends the one in the dialog. */
  async submitKPI(
    employeeId: string,
    isApproval = false,
    dialog?: { selected: EditedAssessment },
  ): Promise<void> {
    const { purpose: type, data, saving, selfComments, editedComments } = this.state;
    if (!type || saving) return;
    const { visit } = this;
    const isStillUser = presentUser();
    this.update((state) => {
      state.saving = true;
    });
    // No later question may take its place: the user has to hear how it ends.
    const outcome = await this.askServer<unknown>(this.searchPath, {
      query: {
        emp_id: employeeId,
        kpi: dialog ? dialog.selected.kpi : data?.self_kpi,
        comments: dialog ? editedComments : selfComments,
        ...(isApproval && { purpose: 'approve' }),
        type,
      },
      writesFor: FEATURES[type],
    });
    if (!isStillUser()) return;
    this.update((state) => {
      state.saving = false;
    });
    const answer = submissionAnswer(outcome);
    if (!answer.ok) return this.bus.trigger(events.ui.alert, refusalText(answer), 'Info');
    if (!isApproval) this.drafts.remove(type);
    const message = textOf(answer.value.message) || 'Submitted successfully!';
    this.bus.trigger(events.ui.alert, message, 'Info', () => {
      if (this.state.purpose !== type) return;
      const isComplete = visit === this.visit && answer.value.emp_id !== undefined;
      if (isComplete) this.show(readDetails(answer.value), isApproval);
      else this.getDetails(type);
    });
  }

  /** Opens or closes the dialog, whose text is its own. */
  updateAlert(alertVisible: AssessmentsState['alertVisible']): void {
    this.replace({ ...this.state, alertVisible, editedComments: '' });
  }

  updateKPI(value: string): void {
    const { purpose } = this.state;
    if (purpose) this.drafts.write(purpose, 'value', value);
    this.update(({ data }) => {
      if (data) data.self_kpi = value;
    });
  }

  /** Keeps what is written in the dialog or, if it is the user's own declaration, beside the value. */
  updateEditedComments(comments: string | null, isOwn = false): void {
    const { purpose } = this.state;
    const text = comments ?? '';
    if (isOwn && purpose) this.drafts.write(purpose, 'comments', text);
    this.replace({ ...this.state, [isOwn ? 'selfComments' : 'editedComments']: text });
  }

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.dropAnswers();
    this.replace(NOTHING_LOADED);
  }

  /** Shows what the server has made of a value. Approving one must not take the own one that is being typed. */
  private show(answered: AssessmentDetails, isApproval: boolean): void {
    const isTyping = isApproval && !answered.kpi_status;
    const data = isTyping ? { ...answered, self_kpi: this.state.data?.self_kpi } : answered;
    this.replace({ ...this.state, data, alertVisible: 'hidden', editedComments: '' });
  }
}
