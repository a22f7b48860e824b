/*
 * Checks the grid as a whole: which columns appear, what cells show, how high the table is, when
 * more rows are asked for, and what the host hears about sorting, widths and chosen columns. Most
 * tests draw a grid with `show`, act on it, and then compare the page or the recorded calls. The
 * host of the scenario passes a changed configuration back as new fields. Widths and the order of
 * fields are also tested directly, without a page.
 */
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { event } from '../../context/event';
import { events } from '../../context/events';
import { loadLaterViews } from '../../lib/views/loaded_later';
import { fieldCopies, movedField } from './column_order';
import { columnWidths } from './columns';
import type { GridField, GridRow } from './grid_field';
import { all, button, eventRoot, field, heard, hide, rows, show, tap, task, texts } from './grid_scenario';

const tapped = event<[tap: { data: GridRow; purpose?: string }]>('test::tapped');

test('the columns are those that the host includes, by their index, or those that a dashboard names', () => {
  const fields = [
    field('subject', { index: 2 }),
    field('due', { index: 1, included: false, internal: true }),
    field('open', { index: 0, included: undefined }),
    field('customer.name', { index: 1 }),
  ];
  const { draw } = show({ fields, showFilters: true, showSettings: true });
  // "due" is shown although it isn't included, because it is internal; "open" is neither. "due"
  // and "customer.name" share index 1 and keep the host's order, as the sort is stable.
  expect(texts('th')).toEqual(['due', 'customer.name', 'subject']);
  expect(texts('tbody td')).toEqual(['2025-03-05', 'Chellam Stores', 'Renew the licence']);
  expect(button('Filters').closest('th')?.textContent).toBe('due');
  // Internal columns can't be sorted, so the first header has its icons but no sort button.
  expect(all('th:first-child button').map((each) => each.getAttribute('aria-label'))).not.toContain(
    'Sort by due',
  );

  // Negated indexes turn the order round: "subject" is now at -2 and comes first, and the icons
  // move to it.
  draw(fields.map((each) => ({ ...each, index: -each.index })));
  expect(button('Choose columns').closest('th')?.textContent).toBe('subject');
  draw([field('subject', { included: false })]);
  // Without columns there is no table at all, not even an empty one.
  expect(all('table')).toEqual([]);

  hide();
  const named = field('owner', { included: false, locals_lookup_key: 'staff' });
  // A dashboard ignores `included` and the order of the names. "staff" finds "owner" by its lookup
  // key, and the columns stay in the order of the fields.
  show({ fields: [...fields, named], purpose: 'dashboard', dashboard_fields: ['staff', 'open', 'subject'] });
  expect(texts('th')).toEqual(['subject', 'open', 'owner']);
});

// Missing lists and missing steps of a path give an empty cell, not an error. So do a boolean that
// isn't rendered as a button and an unknown type.
test.each<[shown: string, dataKey: string, type: string]>([
  ['Accounts, Stock', 'products[*].name', 'multiselect'],
  ['', 'missing[*].name', 'anchor'],
  ['Chellam Stores', 'customer.name', 'multiselect-async'],
  ['', 'customer.owner.name', 'anchor'],
  ['2025-03-05', 'due', 'date'],
  ['at 2025-03-05', 'due', 'datetime'],
  ['', 'open', 'boolean'],
  ['', 'subject', 'picture'],
])('a cell shows "%s" for "%s" of type "%s"', (shown, dataKey, type) => {
  show({ fields: [field(dataKey, { type })] });
  expect(texts('tbody td')).toEqual([shown]);
});

test('a tap opens the record, unless it is for a button of the row', () => {
  const routed = heard(events.ui.route);
  const acted = heard(tapped);
  const action = { name: tapped, purpose: 'edit', predicate: ({ open }: GridRow) => open === true };
  const edit = { label: 'Edit', inverseLabel: 'Locked', render: 'button', eventConfig: action };
  const open = { ...task, id: 8, open: true };
  show({ fields: [field('open', { type: 'boolean', ...edit })], data: [task, open] });

  // The button stops the click from bubbling; otherwise the row would open its record as well.
  tap('Edit');
  expect(acted).toHaveBeenCalledWith({ data: open, purpose: 'edit' });
  expect(routed).not.toHaveBeenCalled();
  // "Locked" is a plain tag, so it is found by its text. Its click bubbles to the row, which opens
  // the record.
  act(() =>
    all('td span')
      .find(({ textContent }) => textContent === 'Locked')
      ?.click(),
  );
  expect(acted).toHaveBeenCalledOnce();
  expect(routed.mock.calls.map(([route]) => route)).toEqual(['/tasks/detail/7']);
});

test('the height follows from the first rows or the page size, and only rows in sight are drawn', () => {
  const height = () => all('.grid-box')[0]?.style.height;
  const { draw } = show({ fields: [field('subject')], data: rows(4), height: { autoSize: true } });
  // Four rows and two more of 50 pixels each make 300.
  expect(height()).toBe('300px');
  draw([field('subject')], rows(500));
  // The height is worked out at the first drawing only, so 500 rows don't stretch the box. It
  // stays small enough that only a few of them are drawn.
  expect(height()).toBe('300px');
  expect(all('tbody tr').length).toBeLessThan(40);
  expect(texts('tbody tr')).toContain('Renew the licence');

  hide();
  show({ fields: [field('subject')], showFilters: true });
  // With the scenario's page of 20 rows, 17 × 50 = 850, and the row of filters adds 50.
  expect(height()).toBe('900px');
});

// The limits follow from a table 850 pixels high. At the top, 850 / 50 - 2 = 15 is the last row in
// sight; 5 rows ahead make 20, enough for 20 rows but not for 21. At 974, 36.48 rounds to 36 and
// gives 39 of 40; at 976, 36.52 rounds to 37 and gives 40.
test.each([
  { count: 20, scrollTop: 0, asks: true },
  { count: 21, scrollTop: 0, asks: false },
  { count: 40, scrollTop: 974, asks: false },
  { count: 40, scrollTop: 976, asks: true },
])('at the end of a scroll to $scrollTop of $count rows, more are asked for: $asks', (scroll) => {
  vi.useFakeTimers();
  const loaded = heard(eventRoot.loadMore);
  show({ fields: [field('subject')], data: rows(scroll.count) });
  const box = all('.grid-box')[0] as HTMLElement;
  box.scrollTop = scroll.scrollTop;
  act(() => void box.dispatchEvent(new Event('scroll')));
  // The scroll event alone asks for nothing; the grid waits until scrolling has come to rest.
  expect(loaded).not.toHaveBeenCalled();
  act(() => void vi.advanceTimersByTime(500));
  expect(loaded).toHaveBeenCalledTimes(scroll.asks ? 1 : 0);
});

test('the sort button asks for each direction in turn, as the host passes them back', () => {
  const { configured } = show({
    fields: [field('subject', { sortDirection: 'upwards', index: 3 })],
    purpose: 'list',
  });
  for (const sortDirection of ['ascending', 'descending', 'none', 'ascending']) {
    tap('Sort by subject');
    expect(configured).toHaveBeenLastCalledWith([{ data_key: 'subject', sortDirection, index: 3 }], 'list');
    expect(all('th')[0]?.getAttribute('aria-sort')).toBe(sortDirection);
  }
});

test('columns keep their widths and share the room that is left, the last ones most', () => {
  const fields = [field('a', { width: 100 }), field('b', { width: 200 }), field('c')];
  // The columns need 150 + 200 + 150 = 500 pixels, more than there are, so nothing is shared out.
  // With 800, the 300 left are split into 0 + 1 + 2 = 3 shares of 100, and the columns get none,
  // one and two of them.
  expect(columnWidths(fields, 400)).toEqual([150, 200, 150]);
  expect(columnWidths(fields, 800)).toEqual([150, 300, 350]);
});

test.each(['written', 'frozen'])(
  'a column keeps the width that the user gives it, its field being %s',
  (kind) => {
    // A frozen field refuses the new width, and writing to it must not throw. The grid's own
    // record of widths then has to carry the 210 over to the next drawing, where the copied field
    // still says 200.
    const subject = field('subject', { width: 200 });
    const { draw } = show({ fields: [kind === 'frozen' ? Object.freeze(subject) : subject] });
    const edge = all('[role=slider]')[0];
    act(() => void edge?.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true })));
    expect(all('col')[0]?.style.width).toBe('210px');
    if (kind === 'written') expect(subject.width).toBe(210);
    draw([{ ...subject }]);
    expect(all('col')[0]?.style.width).toBe('210px');
  },
);

test('the chosen columns count once they are applied', async () => {
  await loadLaterViews();
  const fields = [field('subject', { index: 2 }), field('due', { index: 1, included: undefined })];
  const { configured } = show({ fields, showSettings: true, purpose: 'list' });
  const switches = () => all('dialog .switch') as HTMLInputElement[];

  tap('Choose columns');
  // The dialog lists the fields in the host's order, not by index, and switches on those whose
  // `included` is undefined.
  expect(texts('dialog li > label')).toEqual(['subject', 'due']);
  expect(switches().map(({ checked }) => checked)).toEqual([true, true]);
  act(() => switches()[0]?.click());
  tap('Cancel');
  expect(configured).not.toHaveBeenCalled();

  tap('Choose columns');
  // "Cancel" has thrown the changed copies away, so the reopened dialog starts from the grid's
  // fields again.
  expect(switches().map(({ checked }) => checked)).toEqual([true, true]);
  act(() => switches()[0]?.click());
  tap('Apply');
  const [config, purpose] = configured.mock.lastCall ?? [];
  expect(purpose).toBe('list');
  // The configuration is a map from key to field; spreading it gives pairs that can be compared in
  // order.
  expect([...((config as Map<string, GridField>) ?? [])]).toMatchObject([
    ['subject', { included: false, sortDirection: 'none' }],
    ['due', { included: true, sortDirection: 'none' }],
  ]);
  expect(texts('th')).toEqual(['due']);
  expect(all('dialog')).toEqual([]);
});

// Moving the last field to the front replaces the indexes 5, 9 and 12, gaps included, by 0, 1 and
// 2 in the new order.
test('a column that is moved gives all columns new indexes', () => {
  const fields = fieldCopies([field('a', { index: 5 }), field('b', { index: 9 }), field('c', { index: 12 })]);
  const moved = [...movedField(fields, 2, 0)].map(([key, { index }]) => [key, index]);
  expect(moved).toEqual([
    ['c', 0],
    ['a', 1],
    ['b', 2],
  ]);
});
