/*
 * Starts the main model for a signed-in demo user before each test. The tests check that the state
 * keeps its identity while nothing changes, and who counts as logged in after the user was
 * switched.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled } from '../lib/demo_scenario';
import { UserAuthorization } from '../lib/user_authorization';
import type { Main } from './models/main';
import { NOBODY } from './models/records';
import { taskChanged } from './models/task_model';
import { signedOnAs } from './scenario';
import { start } from './start';

let user: ReturnType<typeof signedOnAs>;
let main: Main;

beforeEach(async () => {
  user = signedOnAs();
  main = start(user.bus);
  await user.tell(events.tasks.refreshUrl);
});
afterEach(() => vi.restoreAllMocks());

const signedIn = () => main.getState().expel.logged_in_user_id;

test('a state that nothing has changed stays the same one, down to the lists of each tab', async () => {
  const before = main.getState();
  user.bus.trigger(taskChanged, { id: 1 });
  // toBe compares by identity, so even an equal copy of the state would fail here.
  expect(main.getState()).toBe(before);
  await user.tell(events.tasks.refreshUrl);
  const after = main.getState();
  expect(after).not.toBe(before);
  expect(after.expel.tasks).toBe(before.expel.tasks);
});

test('who acts as somebody else is known to the task server all the same, and who signs out is not', async () => {
  const id = signedIn();
  expect(id).toBeGreaterThan(0);
  user.trigger(events.login.switch_user);
  main = start(user.bus);
  // A new model knows nobody at first, and the former id is back only after things have settled.
  expect(signedIn()).toBe(NOBODY);
  await settled();
  expect(signedIn()).toBe(id);

  // Without the authorization, the same steps end with nobody logged in.
  UserAuthorization.setTaskManagerNotAuthorized();
  user.trigger(events.login.switch_user);
  main = start(user.bus);
  await settled();
  expect(signedIn()).toBe(NOBODY);
});
