/*
 * Checks when taps are uploaded and what stays on the phone. The replaced `fetch` stays open until
 * a test answers it, so that more taps, a failure or a change of user can come in between.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { beginUser } from '../../context/present_user';
import { countVisit } from './visit_counts';

/** Uploads that wait until the test answers them, and what each of them brought. */
let uploads: { counts: object; answer: (text: string, status?: number) => void }[];

beforeEach(() => {
  localStorage.clear();
  uploads = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    (_, init) =>
      new Promise((resolve) => {
        const answer = (text: string, status = 200) => resolve(new Response(text, { status }));
        uploads.push({ counts: JSON.parse(String(init?.body)), answer });
      }),
  );
});

const stored = (key: string) => JSON.parse(localStorage.getItem(`${key}_menus_visit_count`) ?? 'null');
/**
 * Each call stores its tap before it first waits, so the tests can look at the counts without
 * awaiting the visits.
 */
const visit = (page: string, times: number) =>
  Promise.all(Array.from({ length: times }, () => countVisit(page)));
/**
 * A timer runs after the promise steps already queued, which lets an answer reach the stores.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

test('every fifteenth tap brings the server up to date, and taps made meanwhile stay counted', async () => {
  visit('customers', 14);
  expect(uploads).toHaveLength(0);
  // 14 + 1 = 15 taps start the upload. The five that follow find it on its way and are only
  // stored.
  visit('hr', 1);
  visit('hr', 2);
  visit('reminders', 3);
  expect(uploads.map(({ counts }) => counts)).toEqual([{ customers: 14, hr: 1 }]);

  uploads[0]?.answer('{"customers":40,"hr":1}');
  await settled();
  expect(stored('server')).toEqual({ customers: 40, hr: 1 });
  // Only what was sent is taken off: customers 14 - 14 = 0 drops out, and hr 3 - 1 leaves 2.
  expect(stored('client')).toEqual({ hr: 2, reminders: 3 });

  visit('hr', 10);
  expect(uploads[1]?.counts).toEqual({ hr: 12, reminders: 3 });
  // A failed upload takes nothing off, so the very next tap, the 16th, sends everything again.
  uploads[1]?.answer('', 500);
  await settled();
  expect(stored('client')).toEqual({ hr: 12, reminders: 3 });
  visit('hr', 1);
  expect(uploads[2]?.counts).toEqual({ hr: 13, reminders: 3 });
  uploads[2]?.answer('{}');
  await settled();
});

test('while the user acts as somebody else the counts wait', async () => {
  localStorage.setItem('fieldDesk.impersonatedAuthToken', 'token');
  visit('customers', 16);
  expect(uploads).toHaveLength(0);
  // The limit has long been passed, so the first tap after the switch ends sends all 17.
  localStorage.setItem('fieldDesk.impersonatedAuthToken', 'null');
  visit('customers', 1);
  expect(uploads[0]?.counts).toEqual({ customers: 17 });
  uploads[0]?.answer('{}');
  await settled();
});

test('an answer for the last user changes nothing for the next one, whose own counts go out', async () => {
  visit('customers', 15);
  // The next user has an upload flag of their own, so the open upload doesn't hold theirs back: 2
  // + 13 = 15 taps go out.
  beginUser(BUS);
  localStorage.setItem('client_menus_visit_count', '{"customers":2}');
  uploads[0]?.answer('{"customers":99}');
  await settled();
  expect(stored('server')).toBeNull();
  expect(stored('client')).toEqual({ customers: 2 });
  visit('customers', 13);
  expect(uploads[1]?.counts).toEqual({ customers: 15 });
});
