/*
 * Draws one comment at a time into a detached element and checks its date, the side on which it
 * stands and the stars in its lines. The clock is fixed, because the form of a date depends on the
 * current year.
 */
import { render } from 'preact';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { TaskNote } from '../models/records';
import { Comment } from './comment';

// Months count from 0, so this is 20 June 2025.
beforeEach(() => vi.setSystemTime(new Date(2025, 5, 20)));
afterEach(() => vi.useRealTimers());

/** The comment's bubble, and each of its lines with the number of its filled stars. */
function drawn(comment: TaskNote, user = 'Kavya') {
  const page = document.createElement('div');
  render(<Comment comments={[comment]} user={user} />, page);
  const bubble = page.querySelector('.bubble');
  // The first paragraph holds author and date, and those after it are the lines of the note.
  const [head, ...lines] = [...page.querySelectorAll('p')];
  return {
    isOwn: bubble?.classList.contains('right'),
    head: head?.textContent,
    lines: lines.map((line) => [line.textContent?.trim(), line.querySelectorAll('.on').length]),
  };
}

test.each([
  [new Date(2025, 5, 5, 9, 5).getTime(), '5 Jun , 09:05'],
  ['2020-01-03 14:07:00', '3 Jan 2020, 14:07'],
  [null, ''],
])('a comment of %s is dated "%s"', (created_at, date) => {
  expect(drawn({ author: 'Anjali', created_at }).head).toBe(`Anjali ${date}`);
});

test('own comments stand apart, once it is known who the user is', () => {
  expect(drawn({ author: 'Kavya' }).isOwn).toBe(true);
  expect(drawn({ author: 'Anjali' }).isOwn).toBe(false);
  // An empty author equals an empty user name, yet must not count as the user's own.
  expect(drawn({ author: '' }, '').isOwn).toBe(false);
});

// Stars are counted from the first asterisk to the last, and 5 is the limit: "* good *" spans 8
// characters and gives 5. "Restart it: *" keeps its letters "star", since only the whole word is
// taken out.
test.each([
  ['Rated *** star', 'Rated', 3],
  ['**', '', 2],
  ['* good *', 'good', 5],
  ['Restart it, then start again', 'Restart it, then start again', 0],
  ['Restart it: *', 'Restart it:', 1],
])('the line "%s" reads "%s" with %i filled stars', (line, text, stars) => {
  expect(drawn({ note: [line] }).lines).toEqual([[text, stars]]);
});
