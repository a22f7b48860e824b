/*
 * Searches employees by name and loads the figures on the tasks of the one selected. Selecting
 * somebody stores the employee, clears the former figures and starts the request for new ones,
 * while selecting nobody puts everything back to the start. Both requests raise their loading flag
 * before they ask, and a dropped answer leaves the state untouched.
 */
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { type DashboardAnswer, figuresIn } from './dashboard';
import type { UserOption } from './records';
import { TaskModel } from './task_model';
import { byCookie } from './task_server';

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

  async fetchEmployees(text = ''): Promise<void> {
    this.set({ employeeListLoading: true });
    const query = { user_name: text, reporting_to: true };
    const answer = await this.ask<unknown>('users', { ...byCookie, query });
    if (isDropped(answer)) return;
    this.update((state) => {
      state.employeeListLoading = false;
      // A failed search ends the loading as well, but leaves the employees found before in place.
      if (answer.ok) state.employees = recordsIn<UserOption>(answer.value);
    });
  }

  /** Nothing of the employee before is left under the name of the next. */
  onEmployeeSelect(employee: UserOption | null): void {
    if (employee) {
      this.update((state) => {
        state.selectedEmployee = employee;
        state.data = null;
      });
      // Must follow the update, since it takes the employee from the state and returns at once if
      // there is none.
      this.refreshUserReports();
    } else this.reset();
  }

  async refreshUserReports(): Promise<void> {
    const { selectedEmployee } = this.state;
    if (!selectedEmployee) return;
    this.update((state) => {
      state.loading = true;
      state.failed = false;
    });
    const query = { user_id: selectedEmployee.user_id };
    const answer = await this.ask<unknown>('tasks/user_report', { ...byCookie, query });
    if (isDropped(answer)) return;
    const data = figuresIn(answer);
    this.update((state) => {
      state.loading = false;
      // Without figures the refresh counts as failed, and the data of an earlier load stays. After
      // a new selection there is none, as it was cleared there.
      state.failed = !data;
      if (data) Object.assign(state, { data });
    });
  }

  reset(): void {
    this.drop();
    this.replace(NOBODY_SELECTED);
  }
}
