import { safeAddress } from '../platform/browser';

/** An address from the server that a link may lead to: the web, a mail, a call or a message; else nothing. */
export { safeAddress };

/** An address from the server if it is one of the web: the only kind that is shown in a frame. */
export function webAddress(address: string | null | undefined): string | undefined {
  const safe = safeAddress(address);
  return safe?.startsWith('http') ? safe : undefined;
}
