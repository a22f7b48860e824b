import { BUS, type EventBus } from './bus';

let users = BUS.branch();

/** Begins the time of another user, whose models get the branch that this gives. Those of the last one are alone. */
export function beginUser(bus: EventBus): EventBus {
  users.close();
  users = bus.branch();
  return users;
}

/**
 * The branch of the present user, for views that ask or change something without a model, and for what a model has to
 * tell though its own user has signed out.
 */
export const userBus = (): EventBus => users;

/**
 * Keeps what views have outside any feature's model for as long as its user is there. The next user gets another one.
 *
 *     const begun = perUser(() => ({ report: EMPTY_REPORT }));
 *     begun().report = report;
 */
export function perUser<Kept>(make: (bus: EventBus) => Kept): () => Kept {
  let kept: { of: EventBus; value: Kept } | undefined;
  return () => {
    if (kept?.of !== users) kept = { of: users, value: make(users) };
    return kept.value;
  };
}
