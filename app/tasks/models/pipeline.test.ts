/*
 * Checks that the pipeline's filter, its list and the lists of one employee's assignments don't
 * mix answers to different questions. Each test starts with the dashboard loaded, because the
 * filter's labels are expected to match the statuses and importances found there.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { signedOnAs } from '../scenario';
import { start } from '../start';
import type { Main } from './main';
import { tasksIn } from './pipeline';

const { pipeline, userAssigned } = events.tasks;

let user: ReturnType<typeof signedOnAs>;
let main: Main;

beforeEach(async () => {
  user = signedOnAs();
  main = start(user.bus);
  await user.tell(events.tasks.dashboard);
});
afterEach(() => vi.restoreAllMocks());

const state = () => main.getState().pipeline;

// Each row gives the filter that is set, then the status label, importance label and sticky flag
// expected. Sticky takes the place of an importance: with both given, no importance is left.
test.each([
  ['a status and an importance', { status: 2, importance: 1 }, ['In Progress', 'Critical', false]],
  ['sticky tasks, whatever their importance', { importance: 1, sticky: true }, [undefined, undefined, true]],
  ['a status that the dashboard lacks', { status: 77 }, [undefined, undefined, false]],
])('the pipeline can be filtered by %s', async (_name, filter, [status, importance, sticky]) => {
  await user.tell(pipeline.setFilter, filter);
  expect(state().filter.status?.label).toBe(status);
  expect(state().filter.importance?.label).toBe(importance);
  expect(state().filter.sticky).toBe(sticky);
});

test('an answer that was asked for by another filter is not taken for the whole pipeline', async () => {
  // The answer for status 8 is held until the filter has been reset. It must then leave no rows,
  // and `answered` stays false, so the empty list isn't taken for an empty pipeline.
  const release = user.hold('pipeline');
  user.trigger(pipeline.setFilter, { status: 8 });
  await user.tell(pipeline.fetch);
  user.trigger(pipeline.resetFilter);
  await release();
  expect(state()).toMatchObject({ list: [], loading: false, answered: false });

  await user.tell(pipeline.fetch);
  const statuses = new Set(tasksIn(state()).map(({ status }) => status?.id));
  expect(statuses).toContain(8);
  // More than one status shows that the second request went out without the old filter.
  expect(statuses.size).toBeGreaterThan(1);
});

test('what was assigned to one employee never stands under another', async () => {
  const assigned = () => main.getState().userAssigned;
  await user.tell(userAssigned.initialize, '204');
  await user.tell(userAssigned.search, 'cash');
  user.trigger(userAssigned.switchTab, 'task');
  // There have to be rows first, or their absence after the switch would prove nothing.
  expect(assigned().task.rows).not.toEqual([]);
  // Not awaited, so the state is seen before the new employee's answer. The tab stays; the search
  // text and the rows go.
  user.trigger(userAssigned.initialize, '232');
  expect(assigned()).toMatchObject({ currentTab: 'task', searchText: '', task: { rows: [], loading: true } });
});
