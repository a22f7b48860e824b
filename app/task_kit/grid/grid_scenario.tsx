/*
 * Sets the stage for tests of the grid: sample rows and fields, a page made before each test and
 * removed after it, and helpers that draw the grid, find its elements and tap its buttons. `show`
 * plays the host: what the grid reports is recorded by a mock, worked into the fields and drawn
 * again, so a test sees the grid react to its own callbacks. The page is shared by `show` and
 * `hide`, which therefore work only once the setup before a test has run.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { event } from '../../context/event';
import { BasicGrid } from './basic_grid';
import type { FilterValue, GridConfig, GridField, GridRow } from './grid_field';

export const eventRoot = {
  filter: event('test::filter'),
  loadMore: event('test::loadMore'),
  loadRemoteLocals: event<[index: number, url: string | undefined, text: string]>('test::loadLocals'),
};
export const task: GridRow = {
  id: 7,
  subject: 'Renew the licence',
  customer: { name: 'Chellam Stores' },
  products: [{ name: 'Accounts' }, { name: 'Stock' }],
  due: '2025-03-05',
  open: false,
};
/**
 * The index replaces the id of `task`, so `rows(3)` gives the ids 0, 1 and 2 with otherwise equal
 * contents.
 */
export const rows = (count: number): GridRow[] => Array.from({ length: count }, (_, id) => ({ ...task, id }));

export const field = (data_key: string, more: Partial<GridField> = {}): GridField => ({
  data_key,
  label: data_key,
  type: 'anchor',
  index: 0,
  included: true,
  ...more,
});

interface Shown extends Partial<Omit<Parameters<typeof BasicGrid>[0], 'autoSize' | 'perPage'>> {
  fields: readonly GridField[];
  dashboard_fields?: readonly string[];
  height?: { autoSize: true } | { perPage: number };
}

let page: HTMLElement;
beforeEach(() => {
  page = document.createElement('main');
  document.body.append(page);
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(850);
});
afterEach(() => {
  // Real timers come back before the grid is taken down, so fake ones don't reach into the next
  // test.
  vi.useRealTimers();
  hide();
  page.remove();
});

/** Leaves the grid's page. */
export const hide = () => act(() => render(null, page));

/** Draws a grid whose host keeps every filter and setting, but always passes the same rows. */
export function show({ fields, dashboard_fields, height = { perPage: 20 }, data = [task], ...props }: Shown) {
  const filtered = vi.fn<(key: string, value: FilterValue) => void>();
  const configured = vi.fn<(config: GridConfig, purpose?: string) => void>();
  // Each drawing hands the grid callbacks that close over the fields just drawn, so changes add up
  // from one to the next. Rendering into the same page updates the grid and keeps its inner state.
  const draw = (shown: readonly GridField[], drawn = data) =>
    act(() =>
      render(
        <BasicGrid
          baseRoute="/tasks"
          appDefaults={{ gridDate: (value) => `at ${value}`, filterDate: (day) => day.format('D.M.') }}
          {...props}
          {...height}
          data={drawn}
          tableMeta={{
            fields: shown,
            dashboard_fields,
            eventRoot,
            onFilterChanged(key, value) {
              filtered(key, value);
              draw(
                shown.map((each) =>
                  (each.filter_key ?? each.data_key) === key ? { ...each, filter_value: value } : each,
                ),
              );
            },
            onGridConfigChanged(config, purpose) {
              configured(config, purpose);
              // A map carries whole fields in their new order and replaces the old ones. A list
              // carries only a few properties, which are laid over the field with the same key; a
              // field it doesn't name stays as it was.
              if (config instanceof Map) return draw([...config.values()]);
              draw(
                shown.map((each) => ({
                  ...each,
                  ...config.find(({ data_key }) => data_key === each.data_key),
                })),
              );
            },
          }}
        />,
        page,
      ),
    );
  draw(fields);
  return { draw, filtered, configured };
}

/**
 * The optional `__args` exists for the types alone: it gives the mock the arguments of the event.
 */
export function heard<Args extends unknown[]>(name: string & { __args?: (...args: Args) => void }) {
  const handler = vi.fn<(...args: Args) => void>();
  BUS.bind(name, handler);
  return handler;
}

/**
 * Looks through the whole document, since dialogs can be drawn into the body, outside the test's
 * page.
 */
export const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
export const texts = (selector: string) => all(selector).map(({ textContent }) => textContent);
export const button = (name: string) => {
  // An `aria-label` counts before the text, and the name must match in full. The first match wins.
  const found = all('button').find((each) => (each.getAttribute('aria-label') ?? each.textContent) === name);
  if (!found) throw new Error(`There is no button "${name}".`);
  return found;
};
export const tap = (name: string) => act(() => button(name).click());
