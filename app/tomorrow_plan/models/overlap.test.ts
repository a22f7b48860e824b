/*
 * Checks which planned slot a new one would run into, by its start and by its end, on one fixed
 * day with three slots. Expected ids stand for the slot that is met, undefined for free time.
 */
import { expect, test } from 'vitest';
import { momentOf, slotAtStart, slotBeforeEnd } from './overlap';
import type { Slot } from './plan_records';

const DAY = '2026-03-05';
const slot = (id: string, from: string, to: string, task_id = '1'): Slot => ({
  id,
  task_id,
  task_name: id,
  start_time: `${DAY} ${from}:00`,
  end_time: `${DAY}T${to}:00`,
  status: '5',
});
const visits = slot('visits', '10:00', '11:00');
const report = slot('report', '18:00', '19:00');
/**
 * Travel has the task id '4', which is left out of the comparison, so a start at 12:30 meets
 * nothing.
 */
const plan = [visits, slot('travel', '12:00', '13:00', '4'), report];

test.each([
  ['09:00', undefined],
  ['10:00', 'visits'],
  ['10:30', 'visits'],
  ['11:00', undefined],
  ['12:30', undefined],
])('a slot that would begin at %s meets %s', (start, met) => {
  expect(slotAtStart(plan, momentOf(DAY, start))?.id).toBe(met);
});

// From 09:00, 180 minutes end at 12:00, within no slot that counts, so the enclosed visits are
// found instead.
test.each([
  ['09:00', 60, undefined],
  ['09:00', 90, 'visits'],
  ['09:00', 120, 'visits'],
  ['09:00', 180, 'visits'],
  // What the end meets counts before what is enclosed.
  ['09:00', 570, 'report'],
  ['11:00', 120, undefined],
  // An emptied duration has the slot end where it begins.
  ['10:30', 0, 'visits'],
  ['11:00', 0, 'visits'],
  ['10:00', 0, undefined],
])('a slot from %s for %i minutes meets %s', (start, minutes, met) => {
  expect(slotBeforeEnd(plan, momentOf(DAY, start), minutes)?.id).toBe(met);
});

test('nothing is met without a day, without a start, or by a slot without times', () => {
  for (const moment of [momentOf(null, '10:30'), momentOf(DAY, null)]) {
    expect(slotAtStart(plan, moment)).toBeUndefined();
    expect(slotBeforeEnd(plan, moment, 60)).toBeUndefined();
  }
  const timeless = { ...visits, start_time: undefined, end_time: null };
  // dayjs reads undefined as the current moment, so these moments would expose a missing time that
  // was taken for now.
  const now = Date.now();
  expect(slotAtStart([timeless], now)).toBeUndefined();
  expect(slotBeforeEnd([timeless], now - 60_000, 30)).toBeUndefined();
});
