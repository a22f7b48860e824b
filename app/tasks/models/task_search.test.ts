/*
 * Follows the search form from its fields to the query that goes out and back to the form when it
 * is opened again. A second test keeps the list behind a dashboard chart apart from the search
 * results. Both read the last query sent to `tasks`, so each check has to follow the event that it
 * is about.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { valuesIn } from '../../lib/demo_scenario';
import { signedOnAs } from '../scenario';
import { start } from '../start';
import type { Main } from './main';

const { tasks } = events;

let user: ReturnType<typeof signedOnAs>;
let main: Main;

beforeEach(() => {
  user = signedOnAs();
  main = start(user.bus);
});
afterEach(() => vi.restoreAllMocks());

const form = () => main.getState().digest.searchActionable;
const found = () => main.getState().expel.searchState;
const lastSearch = () => new URLSearchParams(user.queriesTo('tasks').at(-1));

test('a search sends the whole form as it was last edited, and the form opens with it again', async () => {
  await user.tell(tasks.search_input);
  await user.tell(tasks.search.save);
  // Opening the form is no edit, so `searchParams` is still empty and only the page is sent.
  expect(lastSearch().toString()).toBe('page=1');
  expect(user.routes).toEqual(['/tasks/search_results']);

  await user.tell(tasks.search.autoSave, 'subject', 'GST');
  await user.tell(tasks.search.autoSave, 'status_id', ['1', '2']);
  await user.tell(tasks.search.save);
  expect(lastSearch().getAll('status_id[]')).toEqual(['1', '2']);
  // `Object.fromEntries` keeps just the last of several equal keys, hence `getAll` for the
  // statuses above. The untouched importance goes out as an empty value.
  expect(Object.fromEntries(lastSearch())).toMatchObject({ subject: 'GST', importance: '', page: '1' });
  expect(found().rows.length).toBeGreaterThan(0);

  await user.tell(tasks.search_input);
  expect(valuesIn(form())).toMatchObject({ subject: 'GST', status_id: ['1', '2'] });

  user.trigger(events.login.switch_user);
  main = start(user.bus);
  await user.tell(tasks.search_input);
  expect(valuesIn(form()).subject).toBeFalsy();
});

test('what stands behind a chart has nothing to do with a search, and can be asked for again', async () => {
  await user.tell(tasks.search.save);
  const searched = found();
  await user.tell(tasks.dashboardFilter, { importance: 2, 'status_id[]': [1, 2] });
  // The very same object, not just an equal one: the dashboard's filter has not touched the search
  // results.
  expect(found()).toBe(searched);
  const behindChart = user.queriesTo('tasks').at(-1);
  expect(decodeURIComponent(behindChart ?? '')).toBe('importance=2&status_id[]=1&status_id[]=2');
  // Without a filter the last one is asked for again, with an identical query.
  await user.tell(tasks.dashboardFilter);
  expect(user.queriesTo('tasks').at(-1)).toBe(behindChart);
});
