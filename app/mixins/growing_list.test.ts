import { expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { FeatureModel } from '../context/feature_model';
import { Deferrable } from './deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from './growing_list';
import { Paginatable } from './paginatable';

type State = { expel: ListState & { orders: readonly object[] } };

class Orders extends GrowingList(Paginatable(Deferrable(FeatureModel<State>, { cache: false })), 'orders') {
  protected state: State = { expel: { ...NOTHING_LISTED, orders: [] } };
  protected queryOpts = () => this.asked;
}

test('rows stay while their list is loaded again, but never stand under another heading', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const respond = vi.spyOn(globalThis, 'fetch');
  const orders = new Orders(new EventBus());
  const rows = () => orders.getState().expel.orders.length;

  respond.mockImplementation(async () => new Response('[{}, {}]'));
  await orders.loadRows({ month: 3 }, 'March');
  const again = orders.loadRows({ month: 3 }, 'March');
  expect(rows()).toBe(2);
  await again;

  respond.mockImplementation(async () => new Response('{}', { status: 500 }));
  const others = orders.loadRows({ month: 4 }, 'April');
  expect(rows()).toBe(0);
  await others;
  expect([rows(), orders.getState().expel.failed]).toEqual([0, true]);
});
