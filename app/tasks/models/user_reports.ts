import type { DashboardAnswer } from './dashboard';
import type { UserOption } from './records';
import { TaskModel } from './task_model';

export interface UserReportsState {
  /** Whom the search has found. */
  readonly employees: readonly UserOption[];
  readonly employeeListLoading: boolean;
  readonly selectedEmployee: UserOption | null;
  readonly data: DashboardAnswer | null;
  readonly loading: boolean;
  readonly failed: boolean;
}

const NOBODY_SELECTED: UserReportsState = {
  employees: [],
  employeeListLoading: false,
  selectedEmployee: null,
  data: null,
  loading: false,
  failed: false,
};

/** How the tasks of one employee stand. */
export class UserReports extends TaskModel<UserReportsState> {
  protected state = NOBODY_SELECTED;

  fetchEmployees(_text: string): void {}

  onEmployeeSelect(_employee: UserOption | null): void {}

  refreshUserReports(): void {}

  reset(): void {
    this.drop();
    this.replace(NOBODY_SELECTED);
  }
}
