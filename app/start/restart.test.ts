import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { Context } from '../context/context';
import { events } from '../context/events';
import { deviceStorage } from '../lib/storage';
import { outlastRestart } from './restart';

const customer = { cust_id: 'C-1', cust_name: 'Amaltas Provision' };

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) =>
    String(address).includes('role_switch')
      ? Response.json({ username: 'Ann', authtoken: '2' })
      : Response.json({}),
  );
  localStorage.clear();
  sessionStorage.clear();
  signIn('ravi');
});

function signIn(user: string): void {
  localStorage.setItem('fieldDesk.user', user);
  localStorage.setItem('fieldDesk.authenticationToken', '1');
}

function startApp() {
  const bus = new EventBus();
  const context = new Context(bus, deviceStorage);
  outlastRestart(bus, context.getState());
  return { bus, ...context.models };
}

async function closeApp(): Promise<void> {
  // The state counts that was drawn last.
  await Promise.resolve();
  window.dispatchEvent(new Event('pagehide'));
}

test('the customer in hand is there again after a restart, but for nobody else', async () => {
  startApp().bus.trigger(events.customers.bypass_to_take_action, customer);
  await closeApp();
  expect(startApp().customers.customer).toEqual(customer);
  signIn('anita');
  expect(startApp().customers.customer).toBeNull();
});

test('what a user had in hand as another employee does not come back under the own name', async () => {
  const { bus, userLogin } = startApp();
  await userLogin.impersonate('7');
  expect(userLogin.getState().impersonatedUser).toBe('Ann');
  bus.trigger(events.customers.bypass_to_take_action, customer);
  await closeApp();
  expect(startApp().customers.customer).toBeNull();
});
