/*
 * Loads rows through GrowingList on top of two ways of paging, Paginatable and KitPaginatable,
 * with fetch answered by mocks. Both models keep their rows in `expel.orders`, the field named to
 * the mixin, and the tests read them from the state before and after an answer comes.
 */
import { expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { FeatureModel } from '../context/feature_model';
import type { Query } from '../lib/query_string';
import { KitPaginatable } from '../task_kit/models/kit_paginatable';
import { Deferrable } from './deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from './growing_list';
import { Paginatable } from './paginatable';

type State = { expel: ListState & { orders: readonly object[] } };

const Requests = Deferrable(FeatureModel<State>);

class Orders extends GrowingList(Paginatable(Requests), 'orders') {
  protected state: State = { expel: { ...NOTHING_LISTED, orders: [] } };
}
class NumberedOrders extends GrowingList(KitPaginatable(Requests), 'orders') {
  override readonly isZeroBased = false;
  protected state: State = { expel: { ...NOTHING_LISTED, orders: [] } };
  /**
   * `asked` holds the query given to `loadRows`, so later pages repeat it.
   */
  protected override pageQuery(page: number): Query {
    return { ...this.asked, page, per_page: this.pageSize };
  }
}

test('rows stay while their list is loaded again, but never stand under another heading', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const respond = vi.spyOn(globalThis, 'fetch');
  const orders = new Orders(new EventBus());
  const rows = () => orders.getState().expel.orders.length;

  respond.mockImplementation(async () => new Response('[{}, {}]'));
  await orders.loadRows({ month: 3 }, 'March');
  const again = orders.loadRows({ month: 3 }, 'March');
  // The second load is still open here; under the same heading the old rows stay visible.
  expect(rows()).toBe(2);
  await again;

  respond.mockImplementation(async () => new Response('{}', { status: 500 }));
  const others = orders.loadRows({ month: 4 }, 'April');
  // A new heading empties the list at once, before the answer. When the load then fails, the March
  // rows do not come back.
  expect(rows()).toBe(0);
  await others;
  expect([rows(), orders.getState().expel.failed]).toEqual([0, true]);
});

test('a server can number its pages, tell their count in the headers, and bring a row twice', async () => {
  const pages = ['[{"id":1},{"id":2}]', '[{"id":2},{"id":3},{},{}]'];
  const asked = vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const page = Number(new URL(String(address), 'http://here').searchParams.get('page'));
    return new Response(pages[page - 1], {
      headers: { 'X-Total': '4', 'X-Page': `${page}`, 'X-Per-Page': '2' },
    });
  });
  const orders = new NumberedOrders(new EventBus());
  await orders.loadRows({ q: 'rack' });
  await orders.moreRows();
  // The second request asks for 2 rows instead of 20, because the page size follows the X-Per-Page
  // header of the first answer.
  expect(asked.mock.calls.map(([address]) => String(address).replace(/.*\?/, ''))).toEqual([
    'q=rack&page=1&per_page=20',
    'q=rack&page=2&per_page=2',
  ]);
  const { expel } = orders.getState();
  // Row 2 comes on both pages and is kept once. The two rows without an id cannot be compared, so
  // both stay. With a total of 4 and 2 a page, page 2 is the last.
  expect([expel.orders, expel.nextAvailable]).toEqual([[{ id: 1 }, { id: 2 }, { id: 3 }, {}, {}], false]);
});
