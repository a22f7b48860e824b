/*
 * Makes every write to storage fail and checks that noteDone and isDone still agree, both when a
 * mark is set and when it is withdrawn.
 */
import { expect, test, vi } from 'vitest';
import { windowStorage } from '../../context/window_storage';
import { isDone, noteDone } from './done_forms';

test('what is done stays done on a phone that keeps nothing', () => {
  vi.spyOn(windowStorage, 'setItem').mockReturnValue(false);
  noteDone('claim 7', true);
  expect([isDone('claim 7'), isDone('claim 8')]).toEqual([true, false]);
  noteDone('claim 7', false);
  expect(isDone('claim 7')).toBe(false);
});
