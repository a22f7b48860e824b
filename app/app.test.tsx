import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { App } from './app';
import type { PageProps } from './page_function';

let broken: boolean;
const Screen = () => {
  if (broken) throw new Error('The list has no rows');
  return <p>All rows</p>;
};

// Vitest moves this mock above the imports, so `Screen` may only be named inside the inner
// function, which runs once a page is drawn. With nothing missing and the page loaded, the app
// never asks for `loadPage`.
vi.mock('./pages', () => ({
  missingFeatures: () => [],
  loadedPage: () => () => [<nav key="sidebar">Menu</nav>, <Screen key="screen" />],
}));

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test('a screen that can not be drawn leaves the menu in place, and gets another chance', () => {
  const page = document.createElement('div');
  // Each call passes a new options object, as a new route does, and that is what gives a failed
  // screen another chance.
  const draw = (options: PageProps['options']) =>
    act(() =>
      render(
        <App
          {...({
            page: 'customers',
            options,
            settings: {},
            authInfo: { loggedIn: true },
          } as unknown as PageProps)}
        />,
        page,
      ),
    );
  broken = true;
  draw({ action: 'index' });
  expect(page.textContent).toBe('MenuCould not show this page.Try again');
  // The error is still reported, from a timer.
  expect(() => vi.runAllTimers()).toThrow('The list has no rows');

  broken = false;
  // The button retries under the same options.
  act(() => page.querySelector('button')?.click());
  expect(page.textContent).toBe('MenuAll rows');

  // This time no button is pressed: the new options alone bring the screen back.
  broken = true;
  draw({ action: 'show' });
  expect(() => vi.runAllTimers()).toThrow();
  broken = false;
  draw({ action: 'index' });
  expect(page.textContent).toBe('MenuAll rows');
});

test('two pages share the menu, but no part that they name alike', () => {
  broken = false;
  const page = document.createElement('div');
  const draw = (name: string) =>
    act(() =>
      render(
        <App
          {...({
            page: name,
            options: {},
            settings: {},
            authInfo: { loggedIn: true },
          } as unknown as PageProps)}
        />,
        page,
      ),
    );
  draw('contest');
  // Keeps the elements themselves, since a part that was replaced would show the same text.
  const [menu, screen] = [page.querySelector('nav'), page.querySelector('p')];
  draw('advance_entry');
  expect(page.querySelector('nav')).toBe(menu);
  // The screen's key begins with the page's name, so it is built anew although both pages call it
  // "screen".
  expect(page.querySelector('p')).not.toBe(screen);
});
