import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { SearchSelect } from '../../lib/state_machine/views/search_select';
import { useTypingPause } from '../../lib/views/typing_pause';
import type { UserOption } from '../models/records';
import type { UserReportsState } from '../models/user_reports';

/** Milliseconds without a further letter after which the employees are searched. */
const TYPING_PAUSE = 300;

const { fetchEmployees, onEmployeeSelect } = events.tasks.userReports;

/** Finds an employee by a part of the name. */
export function EmployeePicker({ userReports }: { userReports: UserReportsState }) {
  const { employees, employeeListLoading, selectedEmployee } = userReports;
  const { isTyping, type, stop } = useTypingPause(TYPING_PAUSE, (text) => BUS.trigger(fetchEmployees, text));
  const choose = (employee: UserOption | null) => {
    stop();
    BUS.trigger(onEmployeeSelect, employee);
  };
  return (
    <SearchSelect
      label="Select employee"
      entries={employees.map(entryOf)}
      chosen={selectedEmployee ? [entryOf(selectedEmployee)] : []}
      loading={isTyping || employeeListLoading}
      onSearch={type}
      onChoose={([entry]) => choose(entry?.employee ?? null)}
    />
  );
}

/** Colleagues can have the same name, so the id tells them apart. */
const entryOf = (employee: UserOption) => {
  const { id, label } = employee;
  return { id, label, value: String(id), employee };
};
