/*
 * Checks how drafts share the device's storage with the app's own entries: what a save writes,
 * what clearing removes, and whose drafts can be reached. The later tests sign in through the real
 * login model against the demo server, since access depends on the session.
 */
import { expect, test } from 'vitest';
import { server } from '../../demo/server';
import { deviceStorage } from '../lib/storage';
import { type SentRequest, settle, startApp } from '../login/scenario';
import { MasterStore } from '../master/master';
import { Drafts } from './models/drafts';

const drafts = new Drafts(deviceStorage);
/**
 * Hands a request of the app to the demo server. One with an empty body becomes a plain read, any
 * other a POST with JSON.
 */
const askDemo = ({ address, headers, body }: SentRequest) => {
  const { pathname, search } = new URL(address);
  const isWrite = Object.keys(body).length > 0;
  return server.request(
    pathname + search,
    isWrite ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers },
  );
};

/**
 * The default is worked out at each call, so a second sign-in starts from what the storage holds
 * by then.
 */
async function signIn(user: string, stored: Record<string, string> = { ...localStorage }) {
  const app = startApp(stored, { '.php': askDemo });
  app.type({ user, password: 'monsoon', otp: '12345' });
  expect((await app.model.login())?.ok).toBe(true);
  return app;
}

test('drafts are kept by field, and those that have changed since they were sent stay', () => {
  localStorage.clear();
  for (const text of ['Two', 'Two demos']) drafts.save('remarks', text);
  drafts.save('report_date', '2025-03-05');
  expect({ ...localStorage }).toEqual({
    locallySavedFields: '["remarks","remarks","report_date"]',
    remarks: '"Two demos"',
    report_date: '"2025-03-05"',
  });
  // Taken as the state that was sent. Afterwards remarks differs from it and stays, while
  // report_date is unchanged and goes; the list is rewritten with the one name left.
  const sent = drafts.getAll();
  drafts.save('remarks', 'Two demos, one order');
  drafts.clear(sent);
  expect({ ...localStorage }).toEqual({
    locallySavedFields: '["remarks"]',
    remarks: '"Two demos, one order"',
  });
  drafts.clear();
  expect(localStorage).toHaveLength(0);
});

test('no field can overwrite or remove what the app keeps for itself', async () => {
  const { bus } = await signIn('kavya', {});
  await new MasterStore(deviceStorage, bus).init();
  await settle();
  const before = { ...localStorage };
  // Makes sure that there are plenty of real keys to try, as the loop below would prove nothing
  // without them.
  expect(Object.keys(before).length).toBeGreaterThan(40);
  for (const key of Object.keys(before)) drafts.save(key, 'overwritten');
  // Even a list that names the app's own keys does no harm: they are filtered out on reading, and
  // clear removes just the list.
  localStorage.setItem('locallySavedFields', JSON.stringify(Object.keys(before)));
  drafts.clear();
  expect({ ...localStorage }).toEqual(before);
});

test('drafts wait for their user: out of reach as another employee, gone once somebody else signs in', async () => {
  // Reads the storage directly, because drafts.getItem answers null while acting as another
  // employee.
  const half = () => [localStorage.getItem('remarks'), localStorage.getItem('daily_report_time_spent')];
  const { model } = await signIn('anita', {});
  drafts.save('remarks', 'Two demos');
  localStorage.setItem('daily_report_time_spent', '905');
  expect((await model.impersonate('2')).ok).toBe(true);
  drafts.save('remarks', 'Of somebody else');
  drafts.clear();
  expect(drafts.getItem('remarks')).toBeNull();
  expect(half()).toEqual(['"Two demos"', '905']);

  // Signing in again as the same user keeps both entries; the sign-in of another user removes
  // them.
  model.clearImpersonations();
  model.logout();
  await signIn('anita');
  expect(half()).toEqual(['"Two demos"', '905']);
  await signIn('kavya');
  expect(half()).toEqual([null, null]);
});
