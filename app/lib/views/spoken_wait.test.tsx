/*
 * Runs a mounted Loader through fake time and reads the first `.spoken` element; each test ends
 * the wait by unmounting it.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Loader } from './loader';

const page = document.body.appendChild(document.createElement('div'));
const spoken = () => document.querySelector('.spoken')?.textContent;

beforeEach(() => {
  vi.useFakeTimers();
  act(() => render(<Loader />, page));
});
afterEach(() => {
  // Removes regions still waiting for their timer, which would otherwise stay in the document for
  // the next test.
  vi.runAllTimers();
  vi.useRealTimers();
});

test('who can not see the spinner hears of a long wait, and of its end', () => {
  // The wait turns long at 1000 ms and the text follows 100 ms later, so 1100 just reaches it.
  vi.advanceTimersByTime(1100);
  expect(spoken()).toBe('Loading');
  vi.advanceTimersByTime(5000);
  expect(spoken()).toBeUndefined();
  act(() => render(null, page));
  vi.advanceTimersByTime(100);
  expect(spoken()).toBe('Ready');
});

test('a short wait, and one that ends with the page, are not worth a word', () => {
  vi.advanceTimersByTime(500);
  act(() => render(null, page));
  vi.advanceTimersByTime(5000);
  expect(spoken()).toBeUndefined();

  act(() => render(<Loader />, page));
  vi.advanceTimersByTime(5000);
  location.hash = '/elsewhere';
  act(() => render(null, page));
  vi.advanceTimersByTime(100);
  expect(spoken()).toBeUndefined();
});
