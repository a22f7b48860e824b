/*
 * Checks the filters of a one-column grid through the page itself: the tests type and tap, then
 * look at what the host was told and what the cell shows. Two things are watched separately, the
 * values reported and the searches asked for. The host of the scenario draws the grid again with
 * reported values, so a cell's text follows from the round trip. Tests that open a dialog first
 * wait for the views that are loaded later.
 */
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { loadLaterViews } from '../../lib/views/loaded_later';
import type { GridField } from './grid_field';
import { all, button, eventRoot, field, heard, show, tap, texts } from './grid_scenario';

/** A grid with one column, and what it tells its host. */
function filterOf(more: Partial<GridField>) {
  // Listens before the grid is drawn, so that a search triggered by the drawing itself would be
  // counted too.
  const searched = heard(eventRoot.filter);
  const grid = show({
    fields: [field('due', { filter_key: 'f', label: 'Due', ...more })],
    showFilters: true,
  });
  return { ...grid, searched, cell: () => texts('thead td')[0] };
}

/**
 * Setting `value` from code fires no event, so the input event has to be sent by hand.
 */
const typeInto = (box: HTMLInputElement, text: string) =>
  act(() => {
    box.value = text;
    box.dispatchEvent(new InputEvent('input', { bubbles: true }));
  });

test('a text is reported with each letter, and searched for with Enter or on leaving the box', () => {
  const { filtered, searched } = filterOf({});
  const box = all('thead input')[0] as HTMLInputElement;
  const press = (key: string) => act(() => void box.dispatchEvent(new KeyboardEvent('keydown', { key })));
  const leave = () => act(() => box.blur());
  act(() => box.focus());
  // Nothing has been typed yet, so Enter must neither report nor search. The count of one search
  // further down covers the second half of that.
  press('Enter');
  expect(filtered).not.toHaveBeenCalled();

  typeInto(box, 'silk');
  expect(filtered).toHaveBeenLastCalledWith('f', 'silk');
  expect(searched).not.toHaveBeenCalled();
  press('Enter');
  // Enter has already searched for this text, so leaving the box must not search again.
  leave();
  expect(searched).toHaveBeenCalledTimes(1);

  act(() => box.focus());
  typeInto(box, '');
  leave();
  // An emptied box is reported as null, not as an empty string.
  expect(filtered).toHaveBeenLastCalledWith('f', null);
  expect(searched).toHaveBeenCalledTimes(2);

  typeInto(box, 'silk');
  tap('Clear filter of Due');
  expect(filtered).toHaveBeenLastCalledWith('f', null);
  expect(searched).toHaveBeenCalledTimes(3);
  expect(box.value).toBe('');
});

test('a yes/no filter goes through its three states, unless the column has none', () => {
  // The value ' ' is none of the three choices. The filter then shows "No filter", and the first
  // tap goes on to true as if it had been null.
  const { filtered, searched, cell, draw } = filterOf({ type: 'boolean', filter_value: ' ' });
  const shown = [cell()];
  for (const text of ['No filter', 'Editable tasks', 'Non-editable tasks']) {
    tap(text);
    shown.push(cell());
  }
  expect(shown).toEqual(['No filter', 'Editable tasks', 'Non-editable tasks', 'No filter']);
  expect(filtered.mock.calls).toEqual([
    ['f', true],
    ['f', false],
    ['f', null],
  ]);
  expect(searched).toHaveBeenCalledTimes(3);
  draw([field('due', { type: 'boolean', filterable: false })]);
  expect(cell()).toBe('');
});

const people = [
  { id: 1, label: 'Anjali', name: 'a.nair' },
  { id: 2, name: 'Rohan' },
  { id: 3, label: 'Sunita' },
];

// The cases fix how ids become text: the string '2' finds the option with id 2, a name stands in
// for a missing label, and the first id in the filter's own order gives the name, so [2, 1, 3]
// starts with Rohan. An id without an option gives an empty text.
test.each<[shown: string, ids: unknown]>([
  ['Click to filter', []],
  ['Click to filter', undefined],
  ['Rohan', ['2']],
  ['Anjali and 1 others', [1, 2]],
  ['Rohan and 2 others', [2, 1, 3]],
  ['', [9]],
])('a select filter shows "%s" for %j', (shown, filter_value) => {
  expect(filterOf({ type: 'multiselect', locals: people, filter_value }).cell()).toBe(shown);
});

test('a choice of options counts with "Apply", and outlives the options that it was made from', async () => {
  // Must come before the fake timers, since loading may depend on real ones.
  await loadLaterViews();
  vi.useFakeTimers();
  const asked = heard(eventRoot.loadRemoteLocals);
  const owner = { type: 'multiselect-async', locals: people.slice(0, 2), url: '/team', index: 4 };
  const { filtered, searched, draw, cell } = filterOf(owner);
  const choose = (name: string) =>
    act(() =>
      all('dialog [role=option]')
        .find(({ textContent }) => textContent === name)
        ?.click(),
    );
  const box = () => all('dialog input')[0] as HTMLInputElement;

  tap('Click to filter');
  act(() => box().click());
  choose('Rohan');
  typeInto(box(), 'S');
  typeInto(box(), 'Su');
  // Options are asked for once typing has paused for 300 ms. The second letter starts the wait
  // again, so there is one request, for "Su" and not for "S".
  act(() => void vi.advanceTimersByTime(299));
  expect(asked).not.toHaveBeenCalled();
  act(() => void vi.advanceTimersByTime(1));
  expect(asked.mock.calls).toEqual([[4, '/team', 'Su']]);

  // The new options no longer contain Rohan, as after a remote search. His id must stay in the
  // pending choice, and his name must still be known for the cell's text.
  draw([field('due', { filter_key: 'f', label: 'Due', ...owner, locals: people.slice(2) })]);
  choose('Sunita');
  expect(filtered).not.toHaveBeenCalled();
  tap('Apply');
  expect(filtered.mock.calls).toEqual([['f', [2, 3]]]);
  expect(searched).toHaveBeenCalledOnce();
  expect(cell()).toBe('Rohan and 1 others');
  tap('Clear filter of Due');
  expect(filtered).toHaveBeenLastCalledWith('f', []);
});

// A pair with an unreadable day counts as no filter, and a range within one day is written as a
// single date.
test.each<[shown: string, days: unknown]>([
  ['Click to filter', []],
  ['Click to filter', ['2025-03-05T00:00:00', 'soon']],
  ['5.3.', ['2025-03-05T00:00:00', '2025-03-05T00:00:00']],
  ['From:5.3. To:7.3.', ['2025-03-05T00:00:00', '2025-03-07T00:00:00']],
])('a date filter shows "%s" for %j', (shown, filter_value) => {
  expect(filterOf({ type: 'datetime', filter_value }).cell()).toBe(shown);
});

test('a range of days counts with "Apply"', async () => {
  await loadLaterViews();
  // Months count from 0, so this is 5 March, in the afternoon to show that times are cut to
  // midnight.
  vi.useFakeTimers({ now: new Date(2025, 2, 5, 14, 30) });
  const { filtered, searched } = filterOf({ type: 'date', filter_value: [] });
  tap('Click to filter');
  expect(texts('dialog h2')).toEqual(['Choose filter for Due:']);
  tap('Yesterday');
  tap('Close');
  expect(filtered).not.toHaveBeenCalled();

  tap('Click to filter');
  tap('Last 7 days');
  tap('Apply');
  // The offset is left open because it depends on the time zone in which the tests run.
  const midnight = /^2025-\d\d-\d\dT00:00:00[+-]\d\d:\d\d$/;
  const [, days] = filtered.mock.lastCall ?? [];
  expect(days).toEqual([expect.stringMatching(midnight), expect.stringMatching(midnight)]);
  // Today is one of the seven days: 27 February to 5 March.
  expect(String(days)).toMatch(/^2025-02-27.*,2025-03-05/);
  expect(searched).toHaveBeenCalledOnce();
  expect(button('Clear filter of Due')).toBeDefined();
});
