/*
 * Checks how the two stored lists change when a batch is answered, and what happens to a stored
 * text that can't be read in full. The tests write raw JSON under the storage keys first and then
 * let `OfflineLeads` work on it.
 */
import { beforeEach, expect, test } from 'vitest';
import { deviceStorage, readList } from '../../lib/storage';
import { OfflineLeads } from './offline_leads';

const WAITING = 'offline_created_leads';
const REFUSED = 'failed_to_sync';

beforeEach(() => localStorage.clear());

const lead = (timestamp: number) => ({ timestamp });

test('the answer to a batch names leads by their time as a text', () => {
  deviceStorage.setItem(WAITING, JSON.stringify([1, 2, 3, 4, 5].map(lead)));
  deviceStorage.setItem(REFUSED, JSON.stringify([lead(0)]));
  const leads = new OfflineLeads(deviceStorage);
  // Lead 2 stays because its result has a number for a time, not a text. Lead 4 counts as taken,
  // since a success outweighs a failure, and lead 5 isn't mentioned.
  leads.settle([
    { timestamp: '1', status: 'success' },
    { timestamp: 2, status: 'success' },
    { timestamp: '3', status: 'failure', message: 'Known' },
    { timestamp: '4', status: 'failure', message: 'Known' },
    { timestamp: '4', status: 'success' },
    null,
  ]);
  expect(readList(deviceStorage, WAITING)).toEqual([lead(2), lead(5)]);
  expect(readList(deviceStorage, REFUSED)).toEqual([{ ...lead(3), message: 'Known' }, lead(0)]);

  for (const answer of [null, 'Session expired', {}]) leads.settle(answer);
  expect(leads.waiting.read()).toEqual([lead(2), lead(5)]);
});

// The third text has one usable lead beside a null. That lead stays in the list, and the whole
// text is also kept under another key.
test.each(['[{"timestamp": 1', '{}', '[{"timestamp":1},null]'])(
  'what can not be read of %s is set aside before the list is written',
  (damaged) => {
    deviceStorage.setItem(WAITING, damaged);
    const leads = new OfflineLeads(deviceStorage);
    const readable = leads.waiting.read();
    expect(leads.add(lead(7))).toBe(true);
    expect(leads.waiting.read()).toEqual([lead(7), ...readable]);
    expect(Object.values({ ...localStorage })).toContain(damaged);
  },
);
