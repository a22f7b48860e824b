/*
 * Works out the numbers behind the task charts by running one search for each of them through
 * findTasks. ofUser makes the tables for a user in one role, such as owner or mentor; dashboardOf
 * puts several roles beside the axes and the counts of the team, and reportOn takes the assigned
 * tasks alone. No count is stored, so each call searches again.
 */
import { DONE } from './task_data';
import { dayFromNow } from './task_dates';
import { reportsTo, taskUsers } from './task_people';
import { importances, statuses, UNFINISHED } from './task_records';
import { findTasks } from './task_search';

/** What a tap on a part of a chart asks for. The charts count the same tasks that it then lists. */
const count = (...parameters: [key: string, value: string | number][]): number =>
  findTasks(new URLSearchParams(parameters.map(([key, value]) => [key, String(value)]))).length;

const STICKY = { id: 4, label: 'Sticky' };
const FIRST_DAY = '2000-01-01';

const axes = { status: statuses, importance: [...importances, STICKY] };

/**
 * A function, so that the dates are those of the day of the call. The ranges overlap: a task due
 * in 5 days counts in the next 8 days and in the next 31.
 */
const closureDates = () => [
  { id: 1, label: 'Overdue', from: FIRST_DAY, to: dayFromNow(-1) },
  { id: 2, label: 'Today', from: dayFromNow(0), to: dayFromNow(0) },
  { id: 3, label: 'Next 8 Days', from: dayFromNow(1), to: dayFromNow(8) },
  { id: 4, label: 'Next 31 Days', from: dayFromNow(1), to: dayFromNow(31) },
];

/**
 * Sticky shares the axis with the importances but is a flag of its own, so a sticky task counts in
 * its column and in that of its importance.
 */
const ofImportance = (id: number): [string, string | number] =>
  id === STICKY.id ? ['sticky', 'true'] : ['importance', id];

/**
 * status_importance has a row for each status and a column for each importance, in the order of
 * axes.
 */
const ofUser = (key: string, user: number) => ({
  status_importance: axes.status.map(({ id: status }) =>
    axes.importance.map(({ id }) => count([key, user], ['status', status], ofImportance(id))),
  ),
  date: closureDates().map(({ from, to }) =>
    count(
      [key, user],
      ['expected_closure_date[]', from],
      ['expected_closure_date[]', to],
      ['status_id', UNFINISHED.join()],
    ),
  ),
});

const allAxes = () => ({ ...axes, date: closureDates().map(({ id, label }) => ({ id, label })) });

export const dashboardOf = (user: number, opensPipeline: boolean) => ({
  ...allAxes(),
  tasks_assigned_to_me: ofUser('assigned_to_id', user),
  tasks_owned_by_me: ofUser('owner_id', user),
  tasks_mentoring_by_me: ofUser('mentor_id', user),
  tasks_assessing_by_me: ofUser('assessed_by', user),
  tasks_of_team: ofUser('reporting_to', user),
  pending_get_help_from: count(['mentor_id', user], ['status_id', [...UNFINISHED, DONE].join()]),
  pending_assessment: count(['assessed_by', user], ['status_id', DONE]),
  pipeline_mode: opensPipeline,
  user: Object.fromEntries(
    taskUsers.filter(({ id }) => reportsTo(id, user)).map(({ id, label }) => [label, countsOf(id)]),
  ),
});

const countsOf = (user: number) => ({
  user_id: user,
  status: statuses.map(({ id }) => count(['assigned_to_id', user], ['status', id])),
  importance: axes.importance.map(({ id }) => count(['assigned_to_id', user], ofImportance(id))),
  date: ofUser('assigned_to_id', user).date,
});

export const reportOn = (user: number) => ({ ...allAxes(), chart: ofUser('assigned_to_id', user) });
