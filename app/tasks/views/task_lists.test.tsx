/*
 * Checks pieces of the task lists, from plain functions to a whole screen. Grouping and avatar
 * letters are tested by their results, the filter chip and search header are rendered alone
 * through `draw`, and the list screen is rendered from the state that `start` returns. That last
 * test relies on its order: both tabs are filled before the filter is set.
 */
import { type ComponentChild, render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { settled } from '../../lib/demo_scenario';
import { signedOnAs } from '../scenario';
import { start } from '../start';
import { FilterChip } from './filter_chip';
import { SearchHeader } from './search_header';
import { lettersOf } from './task_avatar';
import { byDay } from './task_days';
import { TaskListView } from './task_list_view';

// Vitest lifts this above the imports, so the list screen gets the mock, which adds no props to
// its `main`.
vi.mock('../../lib/sidebar/menu_swipe', () => ({ useMenuSwipe: () => ({}) }));

test('tasks stand under the day on which they were made, the newest first', () => {
  const made = [
    '2025-03-12 09:00:00',
    '2025-03-12 11:05:00',
    '2025-03-10 08:50:00',
    '2025-03-12 11:05:00',
    null,
  ];
  // Each id is the task's index in `made`. Ids 1 and 3 share a time, and the later one comes
  // first; the null date falls under an empty day.
  const days = byDay(made.map((created_at, id) => ({ id, created_at })));
  expect(days.map(([day, tasks]) => [day, tasks.map(({ id }) => id)])).toEqual([
    ['March 12, 2025', [3, 1, 0]],
    ['March 10, 2025', [2]],
    ['', [4]],
  ]);
});

// A single word gives its first two characters. An empty part after a blank adds nothing, so
// "Trailing " gives "T" alone.
test.each([
  ['Sales Skills', 'SS'],
  ['L2 Basics', 'L2'],
  ['ABC123 test', 'A1'],
  ['5S Training', '55'],
  ['Product-101', 'Pr'],
  ['Onboarding', 'On'],
  ['Two  blanks', 'T'],
  ['Trailing ', 'T'],
  ['X', 'X'],
  ['', ''],
])('the avatar of "%s" says "%s"', (name, letters) => expect(lettersOf(name)).toBe(letters));

function draw(view: ComponentChild) {
  const page = document.body.appendChild(document.createElement('div'));
  act(() => render(view, page));
  return page;
}

// Underscores turn into blanks. A list of records is told by its joined labels, a single record by
// its label, and a plain value as it is.
test.each([
  [
    { assigned_to_id: [{ label: 'Kavya' }, { label: 'Jayesh' }], owner_id: 3 },
    'assigned to id : Kavya, Jayesh',
  ],
  [{ owner_id: { id: 3, label: 'Anita' } }, 'owner id : Anita'],
  [{ subject: 'Stock audit' }, 'subject : Stock audit'],
])('a filter is told by its first parameter', (filter, text) => {
  expect(draw(<FilterChip filter={filter} />).textContent).toContain(`Filter with ${text}`);
});

test('under another filter, no tab shows what was found without it', async () => {
  const user = signedOnAs();
  const main = start(BUS);
  const { tasks } = events;
  const page = document.body.appendChild(document.createElement('div'));
  const shown = () => {
    act(() => render(<TaskListView tasks={main.getState()} />, page));
    // What is asked for as the page opens empties the list before it is seen.
    act(() => render(<TaskListView tasks={main.getState()} />, page));
    return page.querySelectorAll('.task-row').length;
  };
  BUS.trigger(tasks.refreshUrl);
  await settled();
  // Without rows in both tabs first, the zeros below would prove nothing. "All" comes last, so
  // "High" is out of sight when the filter is set.
  for (const tab of ['High', 'All']) {
    BUS.trigger(tasks.tabRoot, tab);
    await settled();
    expect(shown()).toBeGreaterThan(0);
  }
  // Unmounts the screen, so that the next `shown` mounts it anew and its opening effect runs
  // again.
  act(() => render(null, page));

  user.hold('tasks');
  // Nothing waits for `settled` from here on: the old rows must be gone at once, not when an
  // answer comes.
  BUS.trigger(tasks.moreLikeSubject, 'Stock audit');
  expect(shown()).toBe(0);
  BUS.trigger(tasks.tabRoot, 'High');
  expect(shown()).toBe(0);
});

test('a search that is opened again while it closes stays open, with an empty box in focus', () => {
  vi.useFakeTimers();
  const onSearch = vi.fn();
  const clearSearch = vi.fn();
  const page = draw(
    <SearchHeader onSearch={onSearch} clearSearch={clearSearch}>
      Assign List
    </SearchHeader>,
  );
  // A missing button is passed over in silence, so the expectations after a press have to catch
  // it.
  const press = (label: string) =>
    act(() => page.querySelector<HTMLElement>(`button[aria-label="${label}"]`)?.click());
  const box = () => page.querySelector('input');

  press('Search');
  // Setting `value` by script fires no event, so the input event is sent by hand.
  act(() => {
    Object.assign(box() ?? {}, { value: 'gst' });
    box()?.dispatchEvent(new Event('input', { bubbles: true }));
  });
  expect(onSearch).toHaveBeenCalledWith('gst');
  press('Close search');
  expect(clearSearch).toHaveBeenCalledWith();
  expect(document.activeElement?.getAttribute('aria-label')).toBe('Search');
  // No time has passed since the closing began. If its timer were still pending, the 1000 ms would
  // let it remove the box.
  press('Search');
  act(() => {
    vi.advanceTimersByTime(1000);
  });
  expect(box()?.value).toBe('');
  expect(document.activeElement).toBe(box());

  // Left alone, a closed search does lose its box, so the result above isn't owed to one that
  // never closes.
  press('Close search');
  act(() => {
    vi.advanceTimersByTime(1000);
  });
  expect(box()).toBeNull();
  vi.useRealTimers();
});
