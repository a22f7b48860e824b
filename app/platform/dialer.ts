import { type Answer, askPhone, tellPhone, UNAVAILABLE } from './answer';
import type { DialerSession } from './bridge';

export type { DialerSession };

/** The ids of the phone's SIMs, and of those whose calls are logged. */
export type SimInformation = { preferredSims: string[]; simSubscriptionIds: string[] };

const phoneDialer = () => window.zovozovav;

export const hasDialer = (): boolean => Boolean(phoneDialer());

export const startDialer = (session: DialerSession): void =>
  tellPhone(phoneDialer(), (dialer) => dialer.init(session));

export const stopDialer = (): void => tellPhone(phoneDialer(), (dialer) => dialer.delete());

export const readSims = (): Promise<Answer<SimInformation>> =>
  askPhone(phoneDialer, (dialer, done, fail) =>
    dialer.siminfo(
      ({ preferred_sim, sim_subscription_ids }) =>
        done({ preferredSims: ids(preferred_sim), simSubscriptionIds: ids(sim_subscription_ids) }),
      fail,
    ),
  );

/** Has only the calls of these SIMs logged. */
export const choosePreferredSims = (sims: readonly string[]): Promise<Answer> =>
  askPhone(phoneDialer, (dialer, done) =>
    dialer.setsim(
      sims.map((id) => phoneIds.get(id) ?? id),
      done,
    ),
  );

/** The dialer's own record of the last call. */
export const lastCall = (): Promise<Answer<unknown>> =>
  askPhone(phoneDialer, (dialer, done) => dialer.lastCall(done));

export const makeCall = (number: string): void =>
  tellPhone(phoneDialer(), (dialer) => dialer.makeCall(number));

/** Uploads the phone's call log to the app server. Without a dialer there is none to upload, which is no failure. */
export async function synchroniseCallLog(): Promise<Answer> {
  const answer: Answer = await askPhone(phoneDialer, (dialer, done, fail) => dialer.sync(done, fail));
  return !answer.ok && answer.reason === UNAVAILABLE ? { ok: true, value: undefined } : answer;
}

/** The phone's own form of each id. In the app ids are texts, but the phone knows only what it gave. */
const phoneIds = new Map<string, unknown>();

function ids(list: unknown[] = []): string[] {
  for (const id of list) phoneIds.set(String(id), id);
  return list.map(String);
}
