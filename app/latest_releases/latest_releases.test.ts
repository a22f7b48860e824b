/*
 * Runs the model of the latest releases against a simulated user and server, from the events on
 * the bus to the resulting state and the requests sent.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { start } from './start';

const { latestReleases } = events;
const LIST = 'get_latest_releases.php';

/**
 * Both are made anew before each test, so that no answers, alerts or state are carried over.
 */
let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});

const list = () => model.getState().list;

test('the first products are asked for each time, and stay until others have come', async () => {
  user.trigger(latestReleases.list);
  await settled();
  expect(list().latestReleases).toHaveLength(6);
  user.answer(LIST, { message: 'Closed for today' }, 500);
  user.trigger(latestReleases.refresh);
  // Checked before the answer is awaited: loading has begun, and the six products are still there.
  expect(list()).toMatchObject({ loading: true, latestReleases: { length: 6 } });
  await settled();
  expect(list()).toMatchObject({ loading: false, failed: true, latestReleases: { length: 6 } });
  expect(user.alerts).toEqual(['Closed for today']);
  user.answer(LIST, [{ id: 1, product_name: 'Accounts', releases: null }]);
  user.trigger(latestReleases.refresh);
  await settled();
  // The null in the answer has become an empty list, which the views rely on.
  expect(list().latestReleases).toEqual([{ id: 1, product_name: 'Accounts', releases: [] }]);
  // One request for the list and two refreshes, each for the first page.
  expect(user.sentTo(LIST).map(({ query }) => query)).toEqual(Array(3).fill('offset=0&page_size=20'));
});
