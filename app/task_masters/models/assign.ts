import { events } from '../../context/events';
import type { IdLabel, MasterType, UserOption } from '../../context/events/tasks';
import { errorText, type Failure, isDropped } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { recordsIn } from '../../lib/values';
import { Outgoing } from '../../mixins/outgoing';
import { presentPage } from '../../mixins/page_in_view';
import { offerWayBack } from '../../mixins/way_back';
import { router } from '../../routes';
import { refusalIn } from '../../tasks/models/refusal';
import { TaskModel } from '../../tasks/models/task_model';
import { assignRequest } from './assign_request';
import type { MasterRecord, TaskTemplateRecord } from './records';

/** A master with the text that stands for it in the form. Those of tasks say who must help with them. */
export type ChosenMaster = IdLabel & Omit<TaskTemplateRecord, 'id'>;

export interface AssignState {
  /** What the pickers have found. */
  readonly assignees: readonly UserOption[];
  readonly mentors: readonly UserOption[];
  readonly assessees: readonly UserOption[];
  readonly options: readonly MasterRecord[];
  readonly assigneesLoading: boolean;
  readonly mentorLoading: boolean;
  readonly assesseesLoading: boolean;
  readonly searchLoading: boolean;
  /** What the user has chosen. */
  readonly assignedEmployees: readonly UserOption[];
  readonly masters: readonly ChosenMaster[];
  readonly assignType: 'individual' | 'group';
  readonly type: MasterType;
  readonly mentor: UserOption | null;
  readonly assessedBy: UserOption | null;
  readonly createFromMaster: boolean | null;
  /** False while the form is about the master that led to it. */
  readonly canChangeMaster: boolean;
  /** The user's answers to what the server has asked back. */
  readonly reassign: boolean | null;
  readonly excludeLowerLevelReassign: boolean | null;
  /** Which masters are being assigned, each as `mastersIn` a form. */
  readonly loading: readonly unknown[];
  readonly displayModal: boolean;
  readonly errorMessage: string;
  readonly snackBar: boolean;
  readonly snackBarMessage: string;
}

const AT_FIRST: AssignState = {
  assignees: [],
  mentors: [],
  assessees: [],
  options: [],
  assigneesLoading: false,
  mentorLoading: false,
  assesseesLoading: false,
  searchLoading: false,
  assignedEmployees: [],
  masters: [],
  assignType: 'individual',
  type: 'category',
  mentor: null,
  assessedBy: null,
  createFromMaster: null,
  canChangeMaster: true,
  reassign: null,
  excludeLowerLevelReassign: null,
  loading: [],
  displayModal: false,
  errorMessage: '',
  snackBar: false,
  snackBarMessage: '',
};

/** No question of the server stands open, and none is answered. */
const UNASKED = { reassign: null, excludeLowerLevelReassign: null, displayModal: false } as const;

/** Where masters of a kind are searched, and by which parameter. */
const SEARCHES: Record<MasterType, [path: string, parameter: string]> = {
  category: ['categories', 'name'],
  group: ['groups', 'name'],
  task: ['task_template', 'subject'],
};

const ASSIGNED = 'Task assigned Successfully';
const NOT_ASSIGNED = 'The task was not assigned. Check the network and try again.';
/** Stands in for the server's own words. */
const ASSIGNED_BEFORE = 'This has been assigned before.';

/** The form in which masters are assigned to employees. */
export class Assign extends TaskModel<AssignState> {
  protected state = AT_FIRST;
  private readonly outgoing = new Outgoing((loading) => this.set({ loading }));

  fetchEmployees(user_name: string, role: 'MENTOR' | 'ASSESSE'): Promise<void> {
    return role === 'MENTOR'
      ? this.search('mentors', 'mentorLoading', 'users', { user_name })
      : this.search('assessees', 'assesseesLoading', 'users', { user_name });
  }

  fetchAssignees(q: string): Promise<void> {
    return this.search('assignees', 'assigneesLoading', 'assignees', { q });
  }

  /** Searches the masters to choose from. */
  updateFilter(text: string): Promise<void> {
    const [path, parameter] = SEARCHES[this.state.type];
    return this.search('options', 'searchLoading', path, { [parameter]: text });
  }

  updateEmployees(assignedEmployees: readonly UserOption[]): void {
    this.set({ assignedEmployees, ...UNASKED });
  }

  updateMasters(masters: readonly ChosenMaster[]): void {
    this.set({ masters, ...UNASKED });
  }

  updateMentor(mentor: UserOption | null): void {
    this.set({ mentor });
  }

  updateAssessedBy(assessedBy: UserOption | null): void {
    this.set({ assessedBy });
  }

  changeAssignType(assignType: AssignState['assignType']): void {
    if (assignType !== this.state.assignType) this.set({ assignType, ...UNASKED });
  }

  changeType(type: MasterType): void {
    if (type === this.state.type) return;
    this.drop('options');
    this.set({ type, options: [], searchLoading: false, masters: [], createFromMaster: null, ...UNASKED });
  }

  disableChangeMaster(): void {
    this.set({ canChangeMaster: false });
  }

  enableChangeMaster(): void {
    this.set({ canChangeMaster: true });
  }

  toggleCreateFromMaster(): void {
    this.set({ createFromMaster: !this.state.createFromMaster });
  }

  /** The user leaves the form, and so any question in it. What was chosen stays. */
  resetOnlyToggle(): void {
    this.set({ createFromMaster: null, ...UNASKED });
  }

  /** The user closes the question about lower levels, which takes back what was answered before it. */
  toggleReassign(): void {
    this.set(UNASKED);
  }

  /** Answers that question. Only the button that includes the lower levels has an id. */
  toggleExcludeLowerLevel(buttonId: string): Promise<void> {
    this.set({ reassign: true, excludeLowerLevelReassign: !buttonId });
    return this.post();
  }

  checkMasterAssign(): void {
    const question = 'Master will be created as normal task, Do you want to continue?';
    if (this.state.createFromMaster) this.confirmAssign(question, 'Warning', () => this.post(), 'Ok');
    else this.post();
  }

  snackBarStatus(snackBar: boolean, snackBarMessage: string): void {
    this.set({ snackBar, snackBarMessage });
  }

  /** Starts the form afresh. What the people's pickers have found stays. */
  resetAssignState(): void {
    const { assignees, mentors, assessees, assigneesLoading, mentorLoading, assesseesLoading } = this.state;
    const { loading, snackBar, snackBarMessage } = this.state;
    this.drop('options');
    this.replace({
      ...AT_FIRST,
      ...{ assignees, mentors, assessees, assigneesLoading, mentorLoading, assesseesLoading },
      ...{ loading, snackBar, snackBarMessage },
    });
  }

  private async post(): Promise<void> {
    const masters = this.outgoing.record(() => mastersIn(this.state));
    if (!masters.leave()) return;
    const names = this.state.masters.map(({ label }) => label).join(', ');
    const json = assignRequest(this.state);
    const { createFromMaster } = this.state;
    const page = presentPage();
    this.set({ displayModal: false, snackBar: false, snackBarMessage: '' });
    const answer = await this.send('assign', { method: 'POST', mayBeEmpty: true, json });
    if (isDropped(answer)) return;
    masters.arrive();
    // Meanwhile the user may have left the form, and come back to it with another master.
    const isInHand = masters.isInHand();
    const isInView = isInHand && isFormOpen();
    if (!answer.ok && isInView) return this.refused(answer);
    if (!answer.ok) {
      const reason = refusalIn(answer, NOT_ASSIGNED);
      if (!isInHand) return this.bus.trigger(events.ui.alert, reason && `${names}: ${reason}`);
      // Leaving the form has taken that back.
      this.set({ createFromMaster });
      return offerWayBack(this.bus, { ...page, title: names }, reason);
    }
    if (isInHand) this.resetAssignState();
    if (isInView) this.snackBarStatus(true, ASSIGNED);
    else this.bus.trigger(events.flash.show, `${ASSIGNED}: ${names}`);
  }

  /** The server says no, or asks back. */
  private refused(refusal: Failure): void {
    const { lower_level_assigned, reassign } = Object(refusal.body);
    const question = errorText(refusal) || ASSIGNED_BEFORE;
    if (lower_level_assigned) {
      this.set({ displayModal: true, errorMessage: question });
    } else if (reassign) {
      this.assignAgain(question);
    } else {
      this.bus.trigger(events.ui.alert, refusalIn(refusal, NOT_ASSIGNED));
    }
  }

  /** Whoever declines takes back what was answered before, too. */
  private assignAgain(question: string): void {
    this.set(UNASKED);
    this.confirmAssign(question, 'Reassign ', () => {
      this.set({ reassign: true });
      this.post();
    });
  }

  private confirmAssign(question: string, title: string, confirmed: () => void, okLabel = 'Reassign'): void {
    const { masters } = this.state;
    // Nothing is left of the question once the form is about something else, or somebody else's.
    const confirm = () => masters === this.state.masters && confirmed();
    this.bus.trigger(events.ui.confirm, question, title, confirm, okLabel, 'Cancel');
  }

  /** Fills the list of a picker. After a failure it keeps what was found before. */
  private async search(
    list: 'assignees' | 'mentors' | 'assessees' | 'options',
    mark: 'assigneesLoading' | 'mentorLoading' | 'assesseesLoading' | 'searchLoading',
    path: string,
    query: Query,
  ): Promise<void> {
    this.set({ [mark]: true });
    const answer = await this.ask<unknown>(path, { query, topic: list });
    if (isDropped(answer)) return;
    this.set({ [mark]: false, ...(answer.ok && { [list]: recordsIn(answer.value) }) });
  }
}

/** Tells the masters that a form is about from others. */
export const mastersIn = ({ type, masters }: Pick<AssignState, 'type' | 'masters'>): string =>
  [type, ...masters.map(({ id }) => id)].join(' ');

const isFormOpen = (): boolean => router.getRoute().join('/') === 'tasks/assign';
