import { afterEach, expect, test } from 'vitest';
import { router, routingState } from './routes';

const follow = (path: string) => {
  location.hash = `#${path}`;
  router.init(() => '/login');
  return { page: routingState.page, ...routingState.options };
};

afterEach(() => {
  location.hash = '';
});

test.each([
  ['/customers/action', { page: 'customers', action: 'action' }],
  ['/reminders/followups/show/7', { page: 'reminders', tab: 'followups', action: 'show', subAction: '7' }],
  ['/videos/index', { page: 'videos', action: 'index' }],
  ['/videos/42', { page: 'videos', action: 'show', id: '42' }],
  ['/notifications/9', { page: 'notifications', notId: '9' }],
  ['/appointment_list/2017-03-05?cust_id=12', { page: 'appointment_list', date: '2017-03-05', custId: '12' }],
  ['/appointment_list/12', { page: 'appointment_list', custId: '12' }],
  ['/appointment_list/KA-12', { page: 'appointment_list', custId: 'KA-12' }],
  ['/partners/edit?cust_id=a%26b', { page: 'partners', action: 'edit', custId: 'a&b' }],
  [
    '/pipeline_summary/leads/show/playback',
    { page: 'pipeline_summary', tab: 'leads', action: 'show', subAction: 'playback' },
  ],
  ['/tasks/7/assigned_status', { page: 'task_manager', action: 'assigned_status', userId: '7' }],
  [
    '/appointments/tomorrow_plan/action',
    { page: 'tomorrow_plan', action: 'action', purpose: 'appointments' },
  ],
  [
    '/tomorrow_reminders/supports/index',
    { page: 'reminders', tab: 'supports', action: 'index', purpose: 'plan' },
  ],
  ['/customers/caf%C3%A9', { page: 'customers', action: 'café' }],
])('%s opens its page with its options', (path, expected) => {
  expect(follow(path)).toEqual(expected);
});

test('a task is addressed by its number, and a list of tasks by its name, with or without "#"', () => {
  expect(follow('/tasks/detail/7')).toMatchObject({ action: 'detail', id: 7 });
  for (const path of ['#/tasks/list/High', 'tasks/list/High', '/tasks/list/High']) {
    follow('/tasks/dashboard');
    router.setRoute(path);
    expect(follow(location.hash.slice(1))).toMatchObject({ action: 'list', id: 'High' });
  }
});

test('some routes keep the options of the page before, and an unknown path changes nothing', () => {
  follow('/hr/team');
  expect(follow('/contest')).toEqual({ page: 'contest', action: 'team' });
  expect(follow('/contest/with/too/many/segments')).toEqual({ page: 'contest', action: 'team' });
  expect(follow('/CUSTOMERS/index')).toEqual({ page: 'contest', action: 'team' });
});
