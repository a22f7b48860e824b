import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { installRequestHook } from '../../context/request_hook';
import type { Session } from '../../context/session';
import { deviceStorage, type KeyValueStorage } from '../storage';
import { CustomerImageUpload } from './customer_image_upload';
import { UploadQueue } from './uploader';

const PROBLEM = 'Something went wrong, Problem in uploading images';
const signedIn: Session = { loggedIn: true, authenticationToken: 'token', key: 'key' };

let session: Session;
let sent: { fileName: unknown; form: FormData; headers: Headers }[];
let server: () => Response | Promise<Response>;
const accepted = () => Response.json({ status: 'success' });
const unreachable = () => Promise.reject(new TypeError('Failed to fetch'));

beforeEach(() => {
  localStorage.clear();
  session = signedIn;
  signInAs('anita');
  sent = [];
  server = accepted;
  // The test's page forgets a file's name on the way into a form.
  const append = vi.spyOn(FormData.prototype, 'append');
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, init) => {
    const fileName = append.mock.calls.findLast(([part]) => part === 'upfile1')?.at(2);
    sent.push({ fileName, form: init?.body as FormData, headers: new Headers(init?.headers) });
    return server();
  });
  vi.useFakeTimers();
});

afterEach(() => vi.useRealTimers());

const signInAs = (user: string) => localStorage.setItem('fieldDesk.user', user);
const files = () => sent.map(({ fileName }) => fileName);
const stored = () =>
  JSON.parse(localStorage.getItem('jobs') ?? '[]').map((job: { fileName: string }) => job.fileName);
const settle = () => vi.advanceTimersByTimeAsync(0);

/** Starts the app anew on the same phone. */
function start(storage: KeyValueStorage = deviceStorage) {
  const bus = new EventBus();
  const alerts: unknown[] = [];
  bus.bind(events.ui.alert, (message) => alerts.push(message));
  installRequestHook(bus, () => session);
  const queue = new UploadQueue(bus, storage);
  queue.load();
  const take = (...names: string[]) => {
    for (const fileName of names) {
      queue.addJob(new CustomerImageUpload({ image: btoa(fileName), lead_code: '77', fileName }));
    }
  };
  const change = (next: Session) => {
    session = next;
    bus.trigger(events.models.changed);
    return settle();
  };
  return { alerts, take, change };
}

test('pictures go out one after the other and leave the phone once the server has them', async () => {
  const { take } = start();
  take('image0.jpg', 'image1.jpg');
  expect(files()).toEqual(['image0.jpg']);
  expect(stored()).toEqual(['image0.jpg', 'image1.jpg']);

  await settle();
  expect(files()).toEqual(['image0.jpg', 'image1.jpg']);
  expect(stored()).toEqual([]);
  const { form = new FormData(), headers } = sent[1] ?? {};
  expect([...form.keys()]).toEqual(['upfile1', 'lead_code']);
  expect(await (form.get('upfile1') as File).text()).toBe('image1.jpg');
  expect(headers?.get('authtoken')).toBe('token');
});

test('a refused picture is reported and does not hold up the next', async () => {
  const { take, alerts } = start();
  server = () => (sent.length === 1 ? new Response('', { status: 500 }) : new Response(''));
  take('bad.jpg', 'good.jpg');
  await settle();
  expect(files()).toEqual(['bad.jpg', 'good.jpg']);
  expect(alerts).toEqual([PROBLEM]);
  expect(stored()).toEqual([]);
});

test('what never reached the server waits for the network, or for the next start', async () => {
  const { take, alerts } = start();
  server = unreachable;
  take('image0.jpg', 'image1.jpg');
  await vi.advanceTimersByTimeAsync(3000);
  expect(stored()).toEqual(['image0.jpg', 'image1.jpg']);
  expect(alerts).toEqual([]);

  sent = [];
  server = accepted;
  window.dispatchEvent(new Event('online'));
  await settle();
  expect(files()).toEqual(['image0.jpg', 'image1.jpg']);

  server = () => new Promise(() => {});
  take('cut_short.jpg');
  sent = [];
  server = accepted;
  start();
  await settle();
  expect(files()).toEqual(['cut_short.jpg']);
  expect(stored()).toEqual([]);
});

test('a picture only goes out while its user is signed in and nobody is impersonated', async () => {
  const { take, change, alerts } = start();
  session = { ...signedIn, impersonatedUser: 'Kavya' };
  take('anita.jpg');
  await settle();
  expect([sent, alerts]).toEqual([[], []]);

  signInAs('rohit');
  await change(signedIn);
  take('rohit.jpg');
  await settle();
  expect(files()).toEqual(['rohit.jpg']);
  expect(stored()).toEqual(['anita.jpg']);

  await change({ loggedIn: false });
  const restarted = start();
  signInAs('anita');
  await settle();
  expect(files()).toEqual(['rohit.jpg']);
  await restarted.change(signedIn);
  expect(files()).toEqual(['rohit.jpg', 'anita.jpg']);
});

test.each([
  [401, 'tallisrejected'],
  [401, ''],
  [426, '{"message":"Version 3 is out"}'],
  [503, ''],
])('an answer %d "%s" is none about the picture, which waits for the next session', async (status, text) => {
  const { take, change, alerts } = start();
  server = () => new Response(text, { status });
  take('image0.jpg', 'image1.jpg');
  await settle();
  expect(files()).toEqual(['image0.jpg']);
  expect(stored()).toEqual(['image0.jpg', 'image1.jpg']);
  expect(alerts).toEqual([]);

  await change({ loggedIn: false });
  server = accepted;
  sent = [];
  await change(signedIn);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(files().sort()).toEqual(['image0.jpg', 'image1.jpg']);
});

test('a user who types the name in another way is the same one', async () => {
  const { take, change } = start();
  localStorage.setItem('user_id_alias', '7');
  server = unreachable;
  take('image0.jpg');
  await change({ loggedIn: false });
  signInAs('Anita');
  server = accepted;
  await change(signedIn);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(stored()).toEqual([]);
});

test('on a full storage pictures still go out, and the user knows that they are not kept', async () => {
  const room = 220;
  const small = {
    ...deviceStorage,
    setItem: (key: string, text: string) => text.length < room && deviceStorage.setItem(key, text),
  };
  const { take, alerts } = start(small);
  server = unreachable;
  take('image0.jpg', 'image1.jpg', 'image2.jpg');
  await vi.advanceTimersByTimeAsync(3000);
  expect(stored()).toEqual(['image0.jpg']);
  expect(alerts).toEqual([expect.stringContaining('storage is full')]);

  sent = [];
  server = accepted;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(files()).toEqual(['image0.jpg', 'image1.jpg', 'image2.jpg']);
});

test.each(['', '{"half', '{}', '[null, {"key": "unknown"}]'])(
  'nothing can be made of the stored text "%s"',
  async (text) => {
    localStorage.setItem('jobs', text);
    start().take('image0.jpg');
    await settle();
    expect(files()).toEqual(['image0.jpg']);
  },
);
