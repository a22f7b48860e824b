/*
 * Holds back each answer of the mocked server until the test gives it, so that answers can come in
 * another order than the searches. They are kept by search text, and a request stays open until
 * its entry in answers is called.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { ImpersonationListeners } from '../listeners';
import { Impersonations } from './impersonations';

const answers = new Map<string, (employees: unknown) => void>();

beforeEach(() => {
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    (address) =>
      new Promise((resolve) => {
        const search = new URL(String(address)).searchParams.get('search') ?? '';
        answers.set(search, (employees) => resolve(Response.json(employees)));
      }),
  );
});

test('the employees of the latest search are offered', async () => {
  const bus = new EventBus();
  const model = new Impersonations(bus);
  ImpersonationListeners(model, bus);
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  bus.trigger(events.login.impersonations, 'kav');
  bus.trigger(events.login.impersonations, 'kavy');
  answers.get('kavy')?.([null, { id: '4', name: 'Kavya Nair' }]);
  await settled();
  // The answer to the earlier search comes last and must not replace the employees found for
  // "kavy".
  answers.get('kav')?.([{ id: '8', name: 'Kaveri Rao' }]);
  await settled();
  const found = { loading: false, options: [{ label: 'Kavya Nair', value: '4' }] };
  expect(model.getState()).toEqual(found);

  bus.trigger(events.login.impersonations, 'x');
  expect(model.getState()).toEqual({ ...found, loading: true });
  // An answer that is no list counts as nobody found.
  answers.get('x')?.({ status: 'nobody' });
  await settled();
  expect(model.getState()).toEqual({ loading: false, options: [] });

  // No answer is given this time, so the employees can only come from the cache.
  bus.trigger(events.login.impersonations, 'kavy');
  await settled();
  expect(model.getState()).toEqual(found);
});
