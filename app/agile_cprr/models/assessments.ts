import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import type { AssessmentType, EditedAssessment } from '../../context/events/agile_cprr';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { typedText } from '../../lib/plain_text';
import type { KeyValueStorage } from '../../lib/storage';
import { Deferrable } from '../../mixins/deferrable';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';
import { type AssessmentDetails, isDeclared, readDetails } from './assessment_records';
import { DeclarationDrafts } from './declaration_drafts';

export interface AssessmentsState {
  /** Which assessment the page is about. */
  readonly purpose: AssessmentType | null;
  /** Null until it has come. The user's own value is in it as it is typed. */
  readonly data: AssessmentDetails | null;
  readonly loading: boolean;
  /** The assessments of which a value is on its way to the server. */
  readonly saving: readonly unknown[];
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
  saving: [],
  alertVisible: 'hidden',
  editedComments: '',
  selfComments: '',
};

/** The rights that let a user declare or approve while acting as another employee. */
const FEATURES: Record<AssessmentType, string> = { kpi: 'agile_cprr', arp: 'arp' };

/** The user's own KPI or ARP, and those that the user approves. */
export class Assessments extends Deferrable(FeatureModel<AssessmentsState>) {
  protected state = NOTHING_LOADED;
  override readonly searchPath = '/vantro/agile_cprr.php';
  private readonly drafts: DeclarationDrafts;
  private readonly outgoing = new Outgoing((saving) => this.set({ saving }));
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
    const { purpose: type, data, selfComments, editedComments } = this.state;
    if (!type) return;
    const { visit } = this;
    const assessment = this.outgoing.record(() => this.state.purpose);
    const saved = await write(this.bus, this.searchPath, {
      about: assessment,
      query: {
        emp_id: employeeId,
        kpi: dialog ? dialog.selected.kpi : data?.self_kpi,
        comments: dialog ? editedComments : selfComments,
        ...(isApproval && { purpose: 'approve' }),
        type,
      },
      writesFor: FEATURES[type],
      done: 'Submitted successfully!',
      isKept: () => !dialog,
      accepted: () => !isApproval && this.drafts.remove(type),
    });
    if (!saved.ok || !assessment.isInHand()) return;
    const { answer } = saved.value;
    const isComplete = visit === this.visit && answer.emp_id !== undefined;
    if (isComplete) this.show(readDetails(answer), isApproval);
    else this.getDetails(type);
  }

  /** Opens or closes the dialog, whose text is its own. */
  updateAlert(alertVisible: AssessmentsState['alertVisible']): void {
    this.set({ alertVisible, editedComments: '' });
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
    this.set({ [isOwn ? 'selfComments' : 'editedComments']: text });
  }

  /** Shows what the server has made of a value. Approving one must not take the own one that is being typed. */
  private show(answered: AssessmentDetails, isApproval: boolean): void {
    const isTyping = isApproval && !answered.kpi_status;
    const data = isTyping ? { ...answered, self_kpi: this.state.data?.self_kpi } : answered;
    this.set({ data, alertVisible: 'hidden', editedComments: '' });
  }
}
