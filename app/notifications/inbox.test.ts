/*
 * Tests the inbox through its events: each test sets what the service answers, triggers events on
 * the bus, and checks the model's state, the alerts and the requests sent. User, inbox and
 * listeners are built anew before each test, so no list or read mark carries over. Requests that
 * must overlap are triggered without waiting.
 */
import { beforeEach, expect, test } from 'vitest';
import type { EventName } from '../context/bus';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { NotificationsListeners } from './listeners';
import { Inbox } from './models/inbox';

const { load, loadMore, toggleReadStatus } = events.notifications;
const LIST = 'notifications';
const FAILURE = 'Unable to connect to notification service!!';

let user: ReturnType<typeof signedInAs>;
let inbox: Inbox;
beforeEach(() => {
  user = signedInAs('kavya');
  inbox = new Inbox(user.bus);
  NotificationsListeners(user.bus, inbox);
});

/** Has the service hold a page with these notifications, of which the first two are unread. */
const hold = (ids: number[], rest = {}) =>
  user.answer(LIST, {
    content: ids.map((not_id, place) => ({ not_id, read: place > 1 })),
    unread_count: 2,
    ...rest,
  });
const listed = () => inbox.getState().notifications.map(({ not_id }) => not_id);
const unread = () =>
  inbox
    .getState()
    .notifications.filter(({ read }) => !read)
    .map(({ not_id }) => not_id);
const question = (page: number) => `page=${page}&size=20&from_date=&to_date=`;

/**
 * Returns once things have settled. A bare `user.trigger` leaves the request under way, which the
 * tests of overlapping requests need.
 */
async function trigger<Args extends unknown[]>(event: EventName<Args>, ...args: Args): Promise<void> {
  user.trigger(event, ...args);
  await settled();
}

test('pages are appended one at a time, each message once, until a page is the last', async () => {
  hold([9, 8]);
  await trigger(load);
  // One that has come since pushed the last one on to the next page.
  hold([8, 7], { last: true, unread_count: 5 });
  // Not awaited, so the next trigger finds `loading` set and returns without a request. That is
  // why page 1 is asked for once.
  user.trigger(loadMore);
  await trigger(loadMore);
  expect(listed()).toEqual([9, 8, 7]);
  // The count stays at 2 though the second page said 5, as only a load of the first page sets it.
  expect(inbox.getState()).toMatchObject({ nextAvailable: false, loading: false, unreadCount: 2 });
  expect(user.queriesTo(LIST)).toEqual([question(0), question(1)]);
});

test('a reload wins over a next page that is on its way', async () => {
  hold([9, 8]);
  await trigger(load);
  const release = user.hold(LIST);
  user.trigger(loadMore);
  hold([10, 9]);
  user.trigger(load);
  await release();
  // The reload replaces the list, so 8 is gone, and the answer to the next page changes nothing.
  expect(listed()).toEqual([10, 9]);
  expect(inbox.getState().loading).toBe(false);
});

test('only a next page that fails is told, and asked for again', async () => {
  hold([9, 8]);
  await trigger(load);
  // This answer stays until another is set, so it fails both the reload and the next page below.
  user.answer(LIST, {}, 500);
  await trigger(load);
  expect([user.alerts, listed()]).toEqual([[], [9, 8]]);
  await trigger(loadMore);
  expect(user.alerts).toEqual([FAILURE]);
  hold([7]);
  await trigger(loadMore);
  expect(listed()).toEqual([9, 8, 7]);
  // A failed page doesn't move the list on: page 1 is asked for again, not page 2.
  expect(user.queriesTo(LIST).slice(-2)).toEqual([question(1), question(1)]);
});

test('a message counts as read at once, is reported once, and stays read when that fails', async () => {
  hold([9, 8, 7]);
  await trigger(load);
  user.answer('9', {}, 500);
  user.trigger(toggleReadStatus, 9);
  // Checked before the answer is in: 9 is marked and the count goes from 2 to 1. The third
  // message, 7, was read from the start.
  expect([unread(), inbox.getState().unreadCount]).toEqual([[8], 1]);
  await settled();
  await trigger(toggleReadStatus, 9);
  await trigger(toggleReadStatus, 7);
  // The slice skips the request for the list. The second trigger for 9 and the one for 7 find a
  // read message and send nothing.
  expect(user.sent.slice(1)).toEqual([{ to: '9', query: '', body: { status: 'READ' } }]);
  expect(user.alerts).toEqual([FAILURE]);
  expect([unread(), inbox.getState().unreadCount]).toEqual([[8], 1]);
});

test('a message stays read when the list was asked for before the service knew', async () => {
  hold([9, 8]);
  await trigger(load);
  user.answer('8', {});
  const releaseMark = user.hold('8');
  const releaseList = user.hold(LIST);
  // The order matters: the list is asked for before 8 is marked, so its answer still calls 8
  // unread.
  user.trigger(load);
  user.trigger(toggleReadStatus, 8);
  await releaseMark();
  await releaseList();
  // The answer says 2 unread, of which 8 has a mark here, which leaves 2 - 1 = 1.
  expect([unread(), inbox.getState().unreadCount]).toEqual([[9], 1]);
  // By now the service knows, and whatever it says counts.
  await trigger(load);
  // This load began by dropping the mark that had been sent, so the answer is taken unchanged.
  expect([unread(), inbox.getState().unreadCount]).toEqual([[9, 8], 2]);
});

test('the message being read outlasts a reload, and a refresh starts at the first', async () => {
  hold([9, 8]);
  await trigger(load);
  await trigger(toggleReadStatus, 8);
  hold([11, 10]);
  await trigger(load);
  // 8 is no longer listed, but a plain load leaves `current` alone. Only a load with `true` sets
  // it to the first, or to undefined when the list is empty.
  expect(inbox.getState().current?.not_id).toBe(8);
  await trigger(load, true);
  expect(inbox.getState().current?.not_id).toBe(11);
  hold([]);
  await trigger(load, true);
  expect(inbox.getState().current).toBeUndefined();
});
