import { type Answer, askPhone } from './answer';

const cookieStore = () => window.cookieMaster;

/** The phone's cookie store may appear some time after the device is ready; a plain browser has none. */
export const hasCookieStore = (): boolean => Boolean(cookieStore());

/** Sets a cookie for an address that need not be the page's own. */
export const setCookie = (address: string, name: string, value: string | null): Promise<Answer> =>
  askPhone(cookieStore, (store, done, fail) => store.setCookieValue(address, name, value, done, fail));

/** Removes every cookie of the web view. */
export const clearCookies = (): Promise<Answer> =>
  askPhone(cookieStore, (store, done, fail) => store.clearCookies(done, fail));
