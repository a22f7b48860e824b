/*
 * Runs a MasterStore against a mocked fetch and checks what a load leaves in the store's state, in
 * localStorage and in UserAuthorization. Requests go through `answers`, which serves the demo
 * masters until a test puts in another implementation. `start` gives a new bus and a new store,
 * and since kept answers belong to a bus, a second `start` acts as the next run of the app: it
 * shares only localStorage and UserAuthorization with the first. Within one run, a test that wants
 * a second request must first empty the cache, or the load is served from memory.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { masters } from '../../demo/masters';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { setSession } from '../context/session';
import { deviceStorage, type KeyValueStorage } from '../lib/storage';
import { UserAuthorization } from '../lib/user_authorization';
import { start as startLeadSources } from './lead_sources';
import { MasterListeners } from './listeners';
import { MasterStore } from './master';

const answers = vi.fn<(path: string) => Response | Promise<Response>>();
/**
 * A load also asks for the new lead form, so only the addresses with all_master are counted as
 * loads.
 */
const asked = () => answers.mock.calls.map(([path]) => path).filter((path) => path.includes('all_master'));

beforeEach(() => {
  localStorage.clear();
  // UserAuthorization is shared by the whole module, so rights from the test before would
  // otherwise still be there.
  UserAuthorization.updateFeatures({});
  answers.mockReset().mockImplementation((path) => masters.request(path));
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const { pathname, search } = new URL(String(address));
    return answers(pathname + search);
  });
});

function start(storage: KeyValueStorage = deviceStorage) {
  const bus = new EventBus();
  const store = new MasterStore(storage, bus);
  MasterListeners(store, bus);
  store._flushCache();
  return { bus, store };
}

/**
 * The fields come last and so can replace the status or the values. It gives a function because
 * the body of a Response can be read only once, and a load makes more than one request.
 */
const answer = (fields: object) => () => Response.json({ status: 'success', values: [], ...fields });

test('one load brings the lists, the rights, the accounts and the settings of the user', async () => {
  localStorage.setItem('activeAccount', 'dealer');
  const { store } = start();
  expect(store.getState()).toEqual({});

  const loading = store.init();
  // `init` runs up to its first await at once, so switching is already true before any answer has
  // come.
  expect(UserAuthorization.switching).toBe(true);
  expect((await loading).ok).toBe(true);

  expect(asked()).toEqual(['/vantro/get_master_details.php?purpose=all_master&account=dealer']);
  expect(UserAuthorization.switching).toBe(false);
  // The state has one entry for each master key, also for lists that the server did not send,
  // because `storedLists` fills those with empty records.
  expect(Object.keys(store.getState())).toHaveLength(43);
  expect(store.getState().severity?.values?.[0]).toEqual({ id: '1', name: 'Critical' });
  expect(UserAuthorization.authorized('dealer_order_entry', 'write')).toBe(true);
  expect(UserAuthorization.user_account).toBe('dealer');
  // `vertical` and `approvalFilter` are the two keys whose storage names differ, here `veritical`
  // and `approvalFilters`.
  expect(localStorage.getItem('fieldDesk.master.veritical')).toContain('Pharmacy');
  expect(localStorage.getItem('fieldDesk.master.approvalFilters')).toContain('Quotations');
  expect(localStorage.getItem('allow_cloud_call')).toBe('1');
  expect(JSON.parse(localStorage.getItem('server_menus_visit_count') ?? '')).toMatchObject({ customers: 7 });
  expect(JSON.parse(localStorage.getItem('new_lead_form') ?? '')).toHaveProperty('definitions');
});

test('the lists of the last load are there before any request', async () => {
  await start().store.init();
  answers.mockClear();
  expect(start().store.getState().product?.values).not.toHaveLength(0);
  expect(answers).not.toHaveBeenCalled();
});

// null and {} are no arrays and become []. [null] is an array whose one gap is filtered out, which
// gives [] as well.
test.each([[null], [{}], [[null]]])('a list of which the server sent %j offers nothing', async (values) => {
  answers.mockImplementation(answer({ values: [{ purpose: 'lead_status_list', values }] }));
  const { store } = start();
  await store.init();
  expect(store.getState().leadStatusList?.values).toEqual([]);
  // The list is stored just as the server sent it, so the next run has to take out the gaps again
  // when it reads.
  expect(start().store.getState().leadStatusList?.values).toEqual([]);
});

test('settings that the server no longer names are forgotten, lists that it leaves out are kept', async () => {
  const { store } = start();
  await store.init();
  // Without this the second load would get the first answer from the cache, and the new mock would
  // never be asked.
  store._flushCache();
  const accounts = { purpose: 'available_accounts', values: [null, { id: 'dealer', name: 'Dealer' }] };
  // The unknown purpose becomes `noSuchList`, which is no master key, so it is skipped; the null
  // is filtered out before that. Only the accounts are stored.
  const values = [{ purpose: 'no such list', values: [] }, null, accounts];
  answers.mockImplementation(answer({ values, user: null }));
  await store.init();

  // `allow_cloud_call` is absent from the answer and `user` is null; both cases remove the stored
  // key. Lists differ: one that is left out is not touched in storage, and the state is built from
  // there.
  expect(localStorage.getItem('allow_cloud_call')).toBeNull();
  expect(localStorage.getItem('logged_in_user')).toBeNull();
  expect(store.getState().designation?.values).not.toHaveLength(0);
  expect(UserAuthorization.authorized('customers', 'read')).toBe(true);
  expect(UserAuthorization.accounts).toEqual([{ id: 'dealer', name: 'Dealer' }]);
});

test.each([
  ['a refusal', () => Response.json({ status: 'failure', message: 'Try later' })],
  ['an answer of another shape', () => Response.json(null)],
  ['a broken answer', () => new Response('<html>')],
  ['no network', () => Promise.reject(new TypeError('Failed to fetch'))],
])('%s leaves everything as it was, and the next load asks again', async (_, failure) => {
  const { store } = start();
  await store.init();
  store._flushCache();
  answers.mockClear().mockImplementation(failure);
  vi.spyOn(console, 'warn').mockReturnValue();

  expect((await store.init()).ok).toBe(false);
  expect(UserAuthorization.switching).toBe(false);
  expect(store.getState().designation?.values).not.toHaveLength(0);
  expect(localStorage.getItem('allow_cloud_call')).toBe('1');
  await store.init();
  // `mockClear` took away the first load, so these two are the failed one and the one after it.
  // Were a failure kept for the hour, there would be only one.
  expect(asked()).toHaveLength(2);
});

test('rights belong to one user: the next one has none until the server has named them', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { store } = start();
  UserAuthorization.setLocalStorage(deviceStorage);
  localStorage.setItem('user_id', '1');
  await store.init();
  expect(UserAuthorization.authorized('customers', 'write')).toBe(true);

  localStorage.setItem('user_id', '2');
  // Both users ask with the same query, so the cache would otherwise give the second user the
  // answer of the first.
  store._flushCache();
  answers.mockImplementation(() => Response.json({}, { status: 500 }));
  await store.init();
  // `init` takes away the old rights before it asks, which is why they are gone even though this
  // load fails.
  expect([UserAuthorization.features, UserAuthorization.accounts]).toEqual([{}, []]);

  // Nor do the last user's come back with an answer that names none.
  answers.mockImplementation(answer({ values: [] }));
  await store.init();
  // The answer leaves the rights out, so `take` looks for them in storage. They must have been
  // removed there too when the user changed, or those of user 1 would return here.
  expect([UserAuthorization.features, UserAuthorization.loaded]).toEqual([{}, true]);
});

test('lists that did not come are asked for again, one load at a time, until they are there', async () => {
  const session = { loggedIn: false };
  setSession(() => session);
  // The empty map from `beforeEach` would count as rights that have come; undefined makes them
  // missing, which `loadMissing` looks for.
  UserAuthorization.updateFeatures(undefined);
  vi.spyOn(console, 'warn').mockReturnValue();
  const { bus } = start();
  const tryAgain = async () => {
    bus.trigger(events.master.loadMissing);
    // The first event has already set switching when this one comes, so the pair may add one
    // request at most.
    bus.trigger(events.master.loadMissing);
    // `loadMissing` does not hand out its promise, so the end of the load is seen by switching.
    await vi.waitFor(() => expect(UserAuthorization.switching).toBe(false));
    return asked().length;
  };
  expect(await tryAgain()).toBe(0);
  session.loggedIn = true;
  answers.mockImplementation(() => Response.json({}, { status: 500 }));
  expect(await tryAgain()).toBe(1);
  answers.mockImplementation((path) => masters.request(path));
  expect(await tryAgain()).toBe(2);
  expect(await tryAgain()).toBe(2);
});

test('the newest load counts, also when both ask the same for different users', async () => {
  const { store } = start();
  const first = store.init();
  let arrive = () => {};
  const slowly = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const rights = { purpose: 'authorized_features', map: { tickets: ['read'] } };
  // The second load hangs until `arrive` is called, so the first one settles while the second is
  // still open.
  answers.mockImplementation(() => slowly.then(answer({ values: [rights] })));
  const second = store.init();

  // Both loads have the same cache key, so the check for the newest question cannot tell them
  // apart. The first is dropped because the second `init` aborts it.
  expect((await first).ok).toBe(false);
  // A dropped load returns before it resets switching, since that now belongs to the newer load.
  expect(UserAuthorization.switching).toBe(true);
  expect(UserAuthorization.features).toEqual({});
  arrive();
  expect((await second).ok).toBe(true);
  expect(UserAuthorization.features).toEqual({ tickets: ['read'] });
});

test('within the hour a load is answered from memory, until the user changes', async () => {
  const { bus, store } = start();
  await store.init();
  await store.init();
  expect(asked()).toHaveLength(1);
  bus.trigger(events.login.switch_user);
  await store.init();
  expect(asked()).toHaveLength(2);
});

test('a full storage costs nothing but the next start', async () => {
  // Nothing can be written, so the lists must come from what `storeLists` returns, which `take`
  // lays over the stored ones.
  const { store } = start({ ...deviceStorage, setItem: () => false });
  await store.init();
  expect(store.getState().severity?.values).not.toHaveLength(0);
  expect(UserAuthorization.authorized('customers', 'write')).toBe(true);
});

test('lead sources are searched without disturbing a load, and only for the latest text', async () => {
  const { bus, store } = start();
  startLeadSources(bus);
  const search = (text: string) =>
    new Promise((found) =>
      bus.trigger(events.master.search.leadSourceName, '4', text, (_, { options }) => found(options)),
    );

  const load = store.init();
  // The outdated search must still call back, with no options, or this promise would never settle.
  const results = await Promise.all([search('c'), search('city')]);
  expect(results).toEqual([[], [{ label: 'City Footwear, Nagpur', value: '3' }]]);
  expect((await load).ok).toBe(true);
});
