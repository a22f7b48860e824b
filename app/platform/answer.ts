import { servicesLoaded } from './lifecycle';

/** How a question to the phone ended. It is delivered by a promise that never rejects. */
export type Answer<T = void> = { ok: true; value: T } | { ok: false; reason: string };

/** The reason of a failure when the phone, or the plain browser, has no such service. */
export const UNAVAILABLE = 'unavailable';

/**
 * Asks a service of the phone something to which it answers later. One that is missing is looked for again once the
 * phone has loaded all that it has.
 */
export function askPhone<Service, T>(
  find: () => Service | undefined,
  question: (service: Service, done: (value: T) => void, fail: (error?: unknown) => void) => void,
): Promise<Answer<T>> {
  return new Promise((resolve) => {
    const fail = (error?: unknown) => resolve({ ok: false, reason: textOf(error) });
    const ask = (service: Service | undefined) => {
      if (!service) return fail(UNAVAILABLE);
      try {
        question(service, (value) => resolve({ ok: true, value }), fail);
      } catch (error) {
        fail(error);
      }
    };
    const service = find();
    if (service) ask(service);
    else servicesLoaded().then(() => ask(find()));
  });
}

/** Tells a service of the phone something to which it gives no answer. Without the service nothing happens. */
export function tellPhone<Service>(service: Service | undefined, order: (service: Service) => void): void {
  if (!service) return;
  try {
    order(service);
  } catch (error) {
    console.warn('The phone did not take an order:', textOf(error));
  }
}

function textOf(error: unknown): string {
  if (typeof error === 'object' && error !== null && 'message' in error) return String(error.message);
  return error === undefined ? '' : String(error);
}
