/*
 * Plays app restarts within one page: each call of startApp builds a new bus and context, while
 * localStorage and sessionStorage stay as they were left. A test takes a customer in hand, closes
 * the app with a pagehide event, starts it again and looks at who is in hand. Both storages are
 * emptied and "ravi" is signed in before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { Context } from '../context/context';
import { events } from '../context/events';
import { featuresNeeded } from '../context/feature_loader';
import { deviceStorage } from '../lib/storage';
import { outlastRestart } from './restart';

/** A busy machine takes its time to load the customer book. */
const LOADING = { timeout: 10_000 };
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
  // Undefined until the customers feature is there, and null when it is there with nobody in hand.
  // customerAfterRestart needs the difference, as it waits for anything but undefined.
  const customerInHand = () => context.getState().customers?.expel.customerSummary;
  return { bus, userLogin: context.userLogin, customerInHand };
}

async function takeCustomer({ bus, customerInHand }: ReturnType<typeof startApp>): Promise<void> {
  bus.trigger(events.customers.bypass_to_take_action, customer);
  await vi.waitFor(() => expect(customerInHand()).toEqual(customer), LOADING);
}

/** Who would be in hand again by now. */
async function customerAfterRestart() {
  const { bus, customerInHand } = startApp();
  // Has the feature loaded without taking a customer in hand, so whoever is found there was kept
  // from before.
  bus.trigger(featuresNeeded, ['customers'], () => expect.unreachable());
  await vi.waitFor(() => expect(customerInHand()).toBeDefined(), LOADING);
  return customerInHand();
}

async function closeApp(): Promise<void> {
  // The state counts that was drawn last.
  await Promise.resolve();
  window.dispatchEvent(new Event('pagehide'));
}

test('the customer in hand is there again after a restart, but for nobody else', async () => {
  await takeCustomer(startApp());
  await closeApp();
  startApp();
  // Closed again before the customer book was there.
  await closeApp();
  expect(await customerAfterRestart()).toEqual(customer);
  signIn('anita');
  expect(await customerAfterRestart()).toBeNull();
});

test('what a user had in hand as another employee does not come back under the own name', async () => {
  const app = startApp();
  // The mocked server answers the role switch as "Ann"; a customer taken from here on must not be
  // found after the restart.
  await app.userLogin.impersonate('7');
  expect(app.userLogin.getState().impersonatedUser).toBe('Ann');
  await takeCustomer(app);
  await closeApp();
  expect(await customerAfterRestart()).toBeNull();
});
