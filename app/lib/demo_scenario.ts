import { vi } from 'vitest';
import { people } from '../../demo/people';
import { server } from '../../demo/server';
import { credentialsOf } from '../../demo/session';
import { EventBus, type EventName } from '../context/bus';
import { events } from '../context/events';
import { beginUser } from '../context/present_user';
import { loadAllFieldTypes } from './state_machine/plugins/registry';
import type { FormState } from './state_machine/types';

interface SentRequest {
  /** The last part of the path. */
  to: string;
  /** The query as text, and what was sent as JSON. */
  query: string;
  body?: Record<string, unknown>;
}

/** In place of the last part of a path. */
const EVERYTHING = '*';

/**
 * Somebody who is signed in on the demo server, for a feature's models to work for.
 *
 *     const user = signedInAs('kavya');
 *     const model = start(user.bus);
 *     await user.tell(events.quotations.list);
 */
export function signedInAs(name = 'kavya') {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const shared = new EventBus();
  let bus = beginUser(shared);
  shared.bind(events.login.switch_user, () => {
    bus = beginUser(shared);
  });

  const sent: SentRequest[] = [];
  const held = new Map<string, Promise<unknown>>();
  const answers = new Map<string, () => Response>();
  const person = people.find(({ user }) => user === name);
  const headers = person && credentialsOf(person);
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, { method, body, signal } = {}) => {
    const { pathname, search } = new URL(String(address));
    const to = pathname.split('/').pop() ?? '';
    const isJson = typeof body === 'string' && body !== '';
    sent.push({ to, query: search.slice(1), ...(isJson && { body: JSON.parse(body) }) });
    const answer = answers.get(to);
    const wait = held.get(to) ?? held.get(EVERYTHING);
    const response = await (answer?.() ??
      server.request(pathname + search, {
        method,
        body: body || undefined,
        headers: { ...headers, ...(isJson && { 'content-type': 'application/json' }) },
      }));
    await wait;
    signal?.throwIfAborted();
    return response;
  });

  const sentTo = (to: string) => sent.filter((request) => request.to === to);

  const routes: string[] = [];
  shared.bind(events.ui.route, (route) => routes.push(route));
  const alerts: string[] = [];
  shared.bind(events.ui.alert, (message, _title, close) => {
    if (message) alerts.push(message);
    if (message) close?.();
  });

  return {
    /** For the models of whoever is signed in now. */
    get bus() {
      return bus;
    },
    sent,
    alerts,
    routes,
    trigger: shared.trigger.bind(shared),
    /** Triggers the event, and waits until all that follows from it is done. */
    async tell<Args extends unknown[]>(event: EventName<Args>, ...args: Args): Promise<void> {
      shared.trigger(event, ...args);
      await settled();
    },
    sentTo,
    queriesTo: (to: string) => sentTo(to).map(({ query }) => query),
    /** Has the server answer so from now on. */
    answer(to: string, body: unknown, status = 200): void {
      answers.set(to, () => Response.json(body, { status }));
    },
    /** Keeps the answers to requests that are sent from now on until the returned call. */
    hold(to = EVERYTHING): () => Promise<void> {
      let release = () => {};
      held.set(
        to,
        new Promise<void>((resolve) => {
          release = resolve;
        }),
      );
      return async () => {
        held.delete(to);
        release();
        await settled();
      };
    },
  };
}

/** Waits until everything that is on its way has been answered, with no regard to timers. */
export async function settled(): Promise<void> {
  await loadAllFieldTypes();
  for (let turn = 0; turn < 20; turn++) await new Promise((next) => setImmediate(next));
}

/** The values in a form, by field. */
export const valuesIn = (form: FormState | undefined): Record<string, unknown> =>
  Object.fromEntries((form?.formElements ?? []).map(({ object, element }) => [object.id, element.value]));
