// Otherwise the first log-in would wait for it.
import 'js-md5';
import { vi } from 'vitest';
import { EventBus, type EventName } from '../context/bus';
import { events } from '../context/events';
import { installRequestHook } from '../context/request_hook';
import { deviceStorage } from '../lib/storage';
import type { MasterStore } from '../master/master';
import { loginListeners } from './listeners';
import { Login } from './models/login';
import type { InputName } from './models/login_state';

export interface SentRequest {
  address: string;
  headers: Headers;
  /** The JSON body, or the fields of a form. */
  body: Record<string, unknown>;
}

type Answer = (request: SentRequest) => Response | Promise<Response>;

const WATCHED = {
  alert: events.ui.alert,
  route: events.ui.route,
  switch_user: events.login.switch_user,
  perform: events.login.perform,
  visitor: events.chat.setVisitorDetails,
  refreshUrl: events.tasks.refreshUrl,
  loadInbox: events.notifications.load,
} satisfies Record<string, EventName<never>>;

/** The app as far as signing in goes, on a phone that has kept `stored`. Servers answer by the end of the path. */
export function startApp(stored: Record<string, string> = {}, answers: Record<string, Answer> = {}) {
  localStorage.clear();
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);

  const sent: SentRequest[] = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const request = {
      address: String(address),
      headers: new Headers(init?.headers),
      body:
        init?.body instanceof FormData
          ? Object.fromEntries(init.body)
          : JSON.parse(String(init?.body ?? '{}')),
    };
    sent.push(request);
    const { pathname } = new URL(request.address);
    const answer = Object.entries(answers).find(([end]) => pathname.endsWith(end))?.[1];
    const response = (await answer?.(request)) ?? new Response('', { status: 404 });
    init?.signal?.throwIfAborted();
    return response;
  });

  const bus = new EventBus();
  const triggered: unknown[][] = [];
  for (const [name, event] of Object.entries(WATCHED)) {
    bus.bind(event as EventName<unknown[]>, (...args) => triggered.push([name, ...args]));
  }
  const masterStore = {
    init: vi.fn<MasterStore['init']>(async () => ({ ok: true, value: {} })),
    _flushCache: vi.fn(),
    getState: () => ({ assignToGroup: { values: [{ id: '3', name: 'Support Desk' }] } }),
  };
  const model = new Login(bus, deviceStorage);
  installRequestHook(bus, () => model.getState());
  loginListeners(model, bus, { masterStore });

  return {
    bus,
    model,
    masterStore,
    sent,
    triggered,
    type(inputs: Partial<Record<InputName, string>>) {
      for (const [name, value] of Object.entries(inputs)) {
        bus.trigger(events.login.autoSave, name as InputName, value);
      }
    },
    /** What the phone has kept under these keys. */
    kept: (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, localStorage.getItem(key)])),
  };
}

export const json =
  (body: unknown, status = 200): Answer =>
  () =>
    Response.json(body, { status });

/** An answer that waits until it is let go. */
export function held(body: unknown) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  return { answer: () => released.then(() => Response.json(body)), release: () => release() };
}

/** Lets everything that is only waiting for its turn go on. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 5; turn++) await new Promise((resolve) => setTimeout(resolve));
}
