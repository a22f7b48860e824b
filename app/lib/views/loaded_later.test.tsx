/*
 * Checks both ways a view gets its code: on its first showing, with a retry after a failure, and
 * ahead of it through `loadLaterViews`.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { loadedLater, loadLaterViews } from './loaded_later';

const Greeting = ({ name }: { name: string }) => <p>Welcome, {name}</p>;

test('a view that could not be loaded is there after another try', async () => {
  // Only the first call rejects; the retry gets Greeting.
  const load = vi.fn(async () => Greeting).mockRejectedValueOnce(new TypeError());
  const View = loadedLater(load);
  const page = document.createElement('main');
  act(() => render(<View name="Kavya" />, page));
  await vi.waitFor(() => expect(page.textContent).toContain('Check the network'));
  act(() => page.querySelector('button')?.click());
  await vi.waitFor(() => expect(page.textContent).toBe('Welcome, Kavya'));
});

test('what was fetched before shows at once, without a network', async () => {
  const load = vi.fn(async () => Greeting);
  const View = loadedLater(load);
  await loadLaterViews();
  // Another load would now fail, so the text below can only come from the view already kept.
  load.mockRejectedValue(new TypeError());
  const page = document.createElement('main');
  // Without waiting, the first drawing must already hold the view.
  render(<View name="Kavya" />, page);
  expect(page.textContent).toBe('Welcome, Kavya');
});
