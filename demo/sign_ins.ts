/*
 * Puts the sign-in text together as one string. User names are padded to the longest one so that
 * the descriptions beside them line up, and the passwords and order-number endings come from the
 * modules that define them.
 */
import { demoSignIns, ONE_TIME_PASSWORD, PASSWORD } from './people.ts';
import { REFUSED, UNKNOWN } from './trial_orders.ts';

/** What somebody who just started the demo needs to know to get in. */
export function signInHelp(): string {
  const width = Math.max(...demoSignIns.map(({ user }) => user.length));
  return [
    '  Sign in as',
    ...demoSignIns.map(({ user, who }) => `    ${user.padEnd(width)}  ${who}`),
    `  Password ${PASSWORD}, one-time password ${ONE_TIME_PASSWORD}`,
    '  Register as a partner with any mobile number: you are in at once, at the second retry if it ends in 2,',
    '  and refused if it ends in 3',
    '  As an alliance partner, look up any 19 letters and digits as an order number: a trial is granted,',
    `  refused if it ends in ${REFUSED}, and nobody has the number if it ends in ${UNKNOWN}`,
  ].join('\n');
}
