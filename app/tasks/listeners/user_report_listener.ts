/*
 * Connects the user report events to their model: finding employees by text, choosing one of them,
 * and refreshing the reports, which takes no argument.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { TaskManager } from '../models/task_manager';

export function user_report_listener({ userReports }: TaskManager, bus: EventBus): void {
  const { fetchEmployees, onEmployeeSelect, refresh } = events.tasks.userReports;
  bus.bind(fetchEmployees, (text) => userReports.fetchEmployees(text));
  bus.bind(onEmployeeSelect, (employee) => userReports.onEmployeeSelect(employee));
  bus.bind(refresh, () => userReports.refreshUserReports());
}
