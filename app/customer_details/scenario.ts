import { vi } from 'vitest';
import { findCustomer } from '../../demo/customer_data';
import { people } from '../../demo/people';
import { server } from '../../demo/server';
import { credentialsOf } from '../../demo/session';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import { paginationListeners } from '../context/pagination_listeners';
import type { FormState } from '../lib/state_machine/types';
import { CustomerModelListeners } from './listeners';
import { Customers } from './models/customers';

interface SentRequest {
  /** The last part of the path. */
  to: string;
  /** The query as text, and what was sent as JSON. */
  query: string;
  body?: Record<string, unknown>;
}

/**
 * The customer book of a signed-in user, before the demo server.
 *
 *     const { trigger, state } = openBook();
 *     trigger(events.customers.search, 'Kaveri');
 */
export function openBook() {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const bus = new EventBus();
  const model = new Customers(bus);
  CustomerModelListeners(model, bus);
  paginationListeners(bus, [[events.customers.pagination.next, model]]);

  const sent: SentRequest[] = [];
  const held = new Map<string, Promise<unknown>>();
  const answers = new Map<string, () => Response>();
  const headers = people[3] && credentialsOf(people[3]);
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, { method, body, signal } = {}) => {
    const { pathname, search } = new URL(String(address));
    const to = pathname.split('/').pop() ?? '';
    const isJson = typeof body === 'string' && body !== '';
    sent.push({ to, query: search.slice(1), ...(isJson && { body: JSON.parse(body) }) });
    const answer = answers.get(to);
    const wait = held.get(to);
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

  const alerts: string[] = [];
  bus.bind(events.ui.alert, (message, _title, close) => {
    if (message) alerts.push(message);
    if (message) close?.();
  });

  return {
    bus,
    sent,
    alerts,
    trigger: bus.trigger.bind(bus),
    state: () => model.getState(),
    sentTo: (to: string) => sent.filter((request) => request.to === to),
    /** Has the server answer so from now on. */
    answer(to: string, body: unknown, status = 200): void {
      answers.set(to, () => Response.json(body, { status }));
    },
    /** Keeps the answers to requests that are sent from now on until the returned call. */
    hold(to: string): () => Promise<void> {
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
  for (let turn = 0; turn < 20; turn++) await new Promise((next) => setImmediate(next));
}

export function customer(custId: string, more: Partial<CustomerSummary> = {}): CustomerSummary {
  const { cust_name, lead_status, prospect_status } = findCustomer(custId) ?? {};
  return { cust_id: custId, cust_name, lead_status, prospect_status, ...more };
}

/** The values in a form, by field. */
export const valuesIn = (form: FormState | undefined): Record<string, unknown> =>
  Object.fromEntries((form?.formElements ?? []).map(({ object, element }) => [object.id, element.value]));
