/*
 * Checks how ChartModel turns a dashboard answer into chart columns and parts, and how a place in
 * a chart becomes a task filter. The tests share one answer and a fixed clock, since the date
 * filters count from today. The last test leaves parts of the answer out or damages them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ChartModel } from './chart_model';
import type { DashboardAnswer } from './dashboard';

const USER = 204;
/**
 * Each row of status_importance belongs to a status and each column to an importance, in the order
 * of the lists above. The date counts follow the date list in the same way.
 */
const answer: DashboardAnswer = {
  status: [
    { id: 1, label: 'Open' },
    { id: 8, label: 'Scheduled' },
    { id: 3, label: 'Task Done' },
  ],
  importance: [
    { id: 2, label: 'High' },
    { id: 4, label: 'Sticky' },
  ],
  date: [7, 4, 3, 2, 1].map((id) => ({ id, label: `Range ${id}` })),
  tasks_assigned_to_me: {
    status_importance: [
      [4, 1],
      [0, 2],
      [3, 0],
    ],
    date: [5, 0, 1],
  },
};

beforeEach(() => {
  // Month 0 is January, so today is 31 January 2024. In that leap year 31 days later is 2 March.
  vi.useFakeTimers({ now: new Date(2024, 0, 31, 18, 30) });
});
afterEach(() => vi.useRealTimers());

test('statuses are charted by importance, and those of one importance side by side', () => {
  const model = new ChartModel(answer, USER);
  const { columns, parts } = model.constructStatusChart('tasks_assigned_to_me');
  // The columns add up over the statuses: 4 + 0 + 3 = 7 for High and 1 + 2 + 0 = 3 for Sticky.
  expect(columns.map(({ label }) => label)).toEqual(['High : 7', 'Sticky : 3']);
  expect(parts.map(({ label, values }) => [label, values])).toEqual([
    ['Open', [4, 1]],
    ['Scheduled', [0, 2]],
    [' Done', [3, 0]],
  ]);
  // Narrowed to place 1, Sticky, each status has one count, 1, 2 and 0. It stands at the status's
  // own place with zeros around it, which puts the bars side by side.
  const narrowed = model.getDetailedStatusChart('tasks_assigned_to_me', 1);
  expect(narrowed.parts.map(({ label, values }) => [label, values])).toEqual([
    ['Open : 1', [1, 0, 0]],
    ['Scheduled : 2', [0, 2, 0]],
    [' Done : 0', [0, 0, 0]],
  ]);
  // The charts shorten this label to ' Done', but the answer itself must stay as it was.
  expect(answer.status?.[2]?.label).toBe('Task Done');
});

// The numbers are places in the lists, not ids, and -1 stands for no importance. Place 1 of the
// statuses is thus id 8. Sticky sets a flag of its own instead of an importance.
test.each([
  ['a status', 'status', 2, -1, { status: 3 }],
  ['a status of one importance', 'status', 1, 0, { status: 8, importance: 2 }],
  ['a status of the sticky tasks', 'status', 1, 1, { status: 8, sticky: true }],
  ['what is overdue, whatever its importance', 'date', 4, 0, dates('2000-01-01', '2024-01-30')],
  ['what closes today', 'date', 3, -1, dates('2024-01-31', '2024-01-31')],
  ['what closes in eight days', 'date', 2, -1, dates('2024-02-01', '2024-02-08')],
  ['what closes in 31 days', 'date', 1, -1, dates('2024-02-01', '2024-03-02')],
  ['what closes from today on', 'date', 0, -1, dates('2024-01-31', '')],
] as const)('the charts lead to %s', (_, chart, place, importance, expected) => {
  const filter = new ChartModel(answer, USER).getMyTaskFilter('chart', chart, place, importance);
  expect(filter).toEqual({ assigned_to_id: USER, ...expected });
});

/**
 * A function declaration is hoisted, so the table above can call it. The statuses leave out 3, the
 * one labelled 'Task Done'.
 */
function dates(from: string, to: string) {
  return { 'expected_closure_date[]': [from, to], 'status_id[]': [1, 2, 4, 8] };
}

test('what an answer lacks counts as none, and damaged entries leave the others in their place', () => {
  // The null keeps place 0 taken, so place 1 still leads to status 8. If damaged entries were
  // dropped, it would lead to 3.
  const damaged = { ...answer, status: [null, ...(answer.status ?? []).slice(1)], importance: null };
  const model = new ChartModel(damaged as DashboardAnswer, USER);
  expect(model.constructStatusChart('tasks_of_team').columns).toEqual([]);
  // The answer has no entry for the team, yet each of the five date ranges keeps its column, with
  // a count of 0.
  expect(model.constructDateChart('tasks_of_team').map(({ value }) => value)).toEqual([0, 0, 0, 0, 0]);
  expect(model.getMyTaskFilter('tasks_of_team', 'status', 1, -1)).toEqual({
    'reporting_to[]': USER,
    status: 8,
  });
});
