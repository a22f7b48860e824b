/*
 * Checks which rows the menu offers and in what order, by setting rights and stored counts and
 * reading back only the texts or targets. The rights live in a shared object and the counts in
 * local storage, so both are emptied before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { UserAuthorization } from '../user_authorization';
import { menuRows } from './menu';
import type { SidebarUser } from './sidebar';

const texts = (search = '', user: SidebarUser = {}) => menuRows(user, search).map(({ text }) => text);
const targets = (search: string) => menuRows({}, search).map(({ target }) => target);
const visits = (counts: object) => JSON.stringify(counts);

beforeEach(() => {
  localStorage.clear();
  UserAuthorization.updateFeatures({});
});

test('the menu holds what the rights allow, the most visited first, then by name', () => {
  UserAuthorization.updateFeatures({
    reminders: ['read'],
    customers: ['write'],
    new_lead_dsl: ['read'],
    gst: ['write'],
    dealers: ['read'],
    hr: ['read'],
    team: ['read'],
  });
  // With no visits stored every row counts 0, so the names alone decide. The right for `team` adds
  // no row here, because that page shows only in a search.
  expect(texts()).toEqual(['Customer Search', 'DashBoard', 'GST Updates', 'HR', 'Logout', 'Reminders']);

  // Both stores are added up: customers has 4 + 1 = 5 and goes before reminders with 4; the rest
  // follow by name with 0.
  localStorage.setItem('server_menus_visit_count', visits({ reminders: 4, customers: 4 }));
  localStorage.setItem('client_menus_visit_count', visits({ customers: 1 }));
  expect(texts().slice(0, 3)).toEqual(['Customer Search', 'Reminders', 'DashBoard']);

  // Text that isn't JSON counts as no visits, so the phone's single visit to customers is what
  // puts it first.
  localStorage.setItem('server_menus_visit_count', '[broken');
  expect(texts().slice(0, 2)).toEqual(['Customer Search', 'DashBoard']);
});

test('a search finds parts of names in any case, and the pages within HR', () => {
  UserAuthorization.updateFeatures({
    dev_daily_report: ['read'],
    daily_reports: ['read'],
    team: ['read'],
    reminders: ['read'],
  });
  expect(targets('DAILY')).toEqual(['/dev_daily_report', '/daily_reports/summary']);
  expect(texts('team')).toEqual(['Team']);
  // The search text is not trimmed: a space at its end has to match too.
  expect(texts('team ')).toEqual([]);
  UserAuthorization.updateFeatures({});
  expect(texts('team')).toEqual([]);
});

test('switching users is offered to administrators with the right, and to whoever has switched', () => {
  const administrator = { isUserAdmin: 'true' } as const;
  expect(texts('switch', administrator)).toEqual([]);
  UserAuthorization.updateFeatures({ switch_user: ['read'] });
  expect(texts('switch', administrator)).toEqual(['Switch User']);
  expect(texts('switch', { isUserAdmin: 'false' })).toEqual([]);

  UserAuthorization.updateFeatures({});
  // The text "null" means that nobody is impersonated. With a real token the row shows even
  // without the right and without being an administrator.
  localStorage.setItem('fieldDesk.impersonatedAuthToken', 'null');
  expect(texts('switch')).toEqual([]);
  localStorage.setItem('fieldDesk.impersonatedAuthToken', 'token');
  expect(texts('switch')).toEqual(['Switch User']);
});
