import type { MasterType, UserOption } from '../../context/events/tasks';
import { TaskModel } from '../../tasks/models/task_model';
import type { MasterRecord } from './records';

/** A master with the text that stands for it in the form. */
export type ChosenMaster = MasterRecord & { readonly label: string };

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
  readonly loading: boolean;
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
  loading: false,
  displayModal: false,
  errorMessage: '',
  snackBar: false,
  snackBarMessage: '',
};

/** The form in which masters are assigned to employees. */
export class Assign extends TaskModel<AssignState> {
  protected state = AT_FIRST;

  fetchEmployees(_text: string, _role: 'MENTOR' | 'ASSESSE'): void {}

  fetchAssignees(_text: string): void {}

  updateFilter(_text: string): void {}

  updateEmployees(_employees: readonly UserOption[]): void {}

  updateMasters(_masters: readonly unknown[]): void {}

  updateMentor(_mentor: UserOption | null): void {}

  updateAssessedBy(_assessor: UserOption | null): void {}

  changeAssignType(_type: AssignState['assignType']): void {}

  changeType(_type: MasterType): void {}

  disableChangeMaster(): void {}

  toggleCreateFromMaster(): void {}

  resetOnlyToggle(): void {}

  toggleReassign(): void {}

  toggleExcludeLowerLevel(_buttonId: string): void {}

  checkMasterAssign(): void {}

  snackBarStatus(_visible: boolean, _message: string): void {}

  /** Starts the form afresh. */
  resetAssignState(): void {}

  reset(): void {
    this.drop();
    this.replace(AT_FIRST);
  }
}
