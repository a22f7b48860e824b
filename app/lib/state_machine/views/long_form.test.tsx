/*
 * Draws a form of 30 fields and compares the boxes in sight right after the first drawing with
 * those present one timeout later.
 */
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import { showForm } from './filled_form';

test('a long form shows its first screen at once, and the rest right after that', async () => {
  const names = Array.from({ length: 30 }, (_, place) => `Field ${place}`);
  // Places 0 to 3 have no tag and the other 26 share one, so the form is drawn across a section
  // border.
  const fields = names.map((label, place) => [label, { label, tag: place > 3 ? 'More' : null }]);
  const form = showForm({ hidden: { state: 'off' }, ...Object.fromEntries(fields) });
  const shown = () => [...form.page.querySelectorAll('textarea')].map(({ placeholder }) => placeholder);
  expect(shown()).toEqual(names.slice(0, shown().length));
  expect(shown().length).toBeGreaterThanOrEqual(10);
  expect(shown().length).toBeLessThan(20);

  // The timeout gives the form its turn to draw the rest; `act` then applies the changes before
  // the boxes are counted again.
  await act(() => new Promise((done) => setTimeout(done)));
  expect(shown()).toEqual(names);
});
