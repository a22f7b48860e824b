import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { Router } from './router';

const router = new Router([]);
const addressOf = (path: string) => new URL(`#${path}`, location.href).href;

/** Has the browser tell of these entries in its history. The last one is that of the current page. */
function comeBy(...paths: string[]) {
  const entries = paths.map((path, index) => ({ index, url: addressOf(path) }));
  location.hash = paths.at(-1) ?? '';
  vi.stubGlobal('navigation', { currentEntry: entries.at(-1), entries: () => entries });
}

let go: MockInstance;
beforeEach(() => {
  go = vi.spyOn(history, 'go').mockReturnValue();
});
afterEach(() => {
  vi.unstubAllGlobals();
});

test.each([
  ['the page before', ['/list', '/list/more', '/form'], 1, -1],
  ['past a sheet', ['/list', '/list/more', '/form'], 2, -2],
  ['past what was open over the page', ['/list', '/form', '/form'], 1, -2],
  ['past what was open over a page between', ['/home', '/list', '/list', '/form', '/form'], 2, -4],
])('going back leads to %s', (_, paths, pages, entries) => {
  comeBy(...paths);
  router.back(pages);
  expect(go).toHaveBeenCalledExactlyOnceWith(entries);
});

test('going back further than the app was used leads to the page that is named for it', () => {
  comeBy('/list/more', '/form');
  router.back(2, '/list');
  expect(go).not.toHaveBeenCalled();
  expect(location.hash).toBe('#/list');
});

test('returning leads to the last time that the page was shown, and nowhere from the page itself', () => {
  comeBy('/list', '/home', '/list', '/list/more', '/form');
  router.returnTo('/list');
  expect(go).toHaveBeenCalledExactlyOnceWith(-2);
  comeBy('/list', '/home', '/list', '/list');
  router.returnTo('/list');
  expect(go).toHaveBeenCalledOnce();
});
