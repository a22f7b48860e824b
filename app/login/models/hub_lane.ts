import { appID, CONNECT_URL, isMobile } from '../../lib/app_defaults';
import { type Outcome, rejectsSession } from '../../lib/outcome';
import { request } from '../../lib/request';
import { deviceStorage, type KeyValueStorage } from '../../lib/storage';
import { UNAVAILABLE } from '../../platform/answer';
import { clearCookies, setCookie } from '../../platform/cookies';
import { isDemo } from '../../platform/demo_phone';

/** The demo server stands in for the connected services: browsers find every host under "localhost" here. */
const ADDRESS = isDemo ? `${location.protocol}//<customerId>.${location.host}/demo` : CONNECT_URL;
const SIGN_ON_SERVICE = connectUrl('accounts');
const AUTH_TOKEN_KEY = 'hublane.authToken';
const CUSTOMER_ID_KEY = 'hublane.customer_ids';

/** By what the sign-on service knows the user. */
interface SignOnDetails {
  readonly customerId?: string | null;
  /** The last one-time password that the app server issued, and when. */
  readonly otp?: string;
  readonly otpTimestamp?: string;
  readonly emailId?: string | null;
  readonly mobileNumber?: string | null;
}

/**
 * Signs the user on to the maker's connected services. They know the user by a cookie on the address of each
 * customer that the user works for.
 */
class ConnectedServices {
  private storage: KeyValueStorage = deviceStorage;
  /** Aborted when the user signs out, so that a sign-on still under way stores nothing afterwards. */
  private user = new AbortController();
  /** A new sign-on in place of a refused one is on its way. */
  private renewal: Promise<boolean> | undefined;

  setLocalStorage(storage: KeyValueStorage): void {
    this.storage = storage;
  }

  /** Tells whether the user is signed on. In a plain browser there is nothing to do. */
  async authenticate(details: SignOnDetails = {}): Promise<boolean> {
    if (!isMobile() || this.storage.getItem(AUTH_TOKEN_KEY)) return true;
    const { signal } = this.user;
    if (!(await this.setCookieValue(SIGN_ON_SERVICE, null))) return false;
    const complete = details.otp && details.otpTimestamp ? details : await this.withLastOtp(signal);
    const token = complete && (await this.exchange(complete, signal));
    if (!token || signal.aborted) return false;
    this.storage.setItem(AUTH_TOKEN_KEY, token);
    return this.openCustomers(token, signal);
  }

  /** At each start: sets the cookies again from what the sign-on has stored, or signs on. */
  async setCookieFromLocalStore(): Promise<boolean> {
    const token = this.storage.getItem(AUTH_TOKEN_KEY);
    const customers = this.storage.getItem(CUSTOMER_ID_KEY);
    if (!isMobile()) return true;
    if (!token || customers === null) return this.signOnAnew();
    const { signal } = this.user;
    return (await this.setCustomerCookies(customers.split(','), token)) && !signal.aborted;
  }

  /** Asks a connected service; once more after a new sign-on, if the service refuses the present one. */
  async ask<T>(question: () => Promise<Outcome<T>>): Promise<Outcome<T>> {
    const { signal } = this.user;
    const token = this.storage.getItem(AUTH_TOKEN_KEY);
    const answer = await question();
    if (!isMobile() || answer.ok || answer.status !== 401 || rejectsSession(answer)) return answer;
    // Of several questions that are refused together, the first signs on for all.
    if (!signal.aborted && this.storage.getItem(AUTH_TOKEN_KEY) === token) {
      this.renewal ??= this.signOnAnew().finally(() => {
        this.renewal = undefined;
      });
    }
    await this.renewal;
    return signal.aborted ? answer : question();
  }

  /** Signs the user off. */
  clear(): void {
    this.user.abort();
    this.user = new AbortController();
    this.forget();
    if (isMobile()) clearCookies();
  }

  private signOnAnew(): Promise<boolean> {
    this.forget();
    return this.authenticate();
  }

  private forget(): void {
    this.storage.removeItem(AUTH_TOKEN_KEY);
    this.storage.removeItem(CUSTOMER_ID_KEY);
  }

  /** Has the app server name the last one-time password; the rest is known from the log-in. */
  private async withLastOtp(signal: AbortSignal): Promise<SignOnDetails | undefined> {
    const mobile = this.storage.getItem('user_mobileNumber');
    const answer = await request<SignOnDetails | null>('/service/handle_json_request.php', {
      method: 'POST',
      json: { purpose: 'get_last_otp', productCode: appID, mobile },
      signal,
    });
    const { otp, otpTimestamp } = (answer.ok && answer.value) || {};
    if (!otp || !otpTimestamp) return undefined;
    return {
      customerId: this.storage.getItem('tm_cust_id'),
      emailId: this.storage.getItem('user_mailId'),
      mobileNumber: mobile,
      otp,
      otpTimestamp,
    };
  }

  /** Gives the one-time password for the token that the connected services know the user by. */
  private async exchange(details: SignOnDetails, signal: AbortSignal): Promise<string | undefined> {
    const { otpTimestamp: timestamp, ...known } = details;
    const answer = await request<{ authToken?: string } | null>(`${SIGN_ON_SERVICE}/auth/authenticate`, {
      method: 'POST',
      json: { ...known, timestamp, productName: 'task_manager_internal' },
      session: false,
      signal,
    });
    return answer.ok ? answer.value?.authToken : undefined;
  }

  /** Sets the cookie for every customer that the sign-on service lists for the user. */
  private async openCustomers(token: string, signal: AbortSignal): Promise<boolean> {
    if (!(await this.setCookieValue(SIGN_ON_SERVICE, token))) return false;
    const path = `${SIGN_ON_SERVICE}/task_manager_internal/api/user`;
    const answer = await request<{ identities?: { customer_id: unknown }[] } | null>(path, {
      signal,
      credentials: 'include',
    });
    if (!answer.ok || signal.aborted) return false;
    const customers = (answer.value?.identities ?? []).map((identity) => String(identity.customer_id ?? ''));
    if (!(await this.setCustomerCookies(customers, token)) || signal.aborted) return false;
    this.storage.setItem(CUSTOMER_ID_KEY, customers.filter(isHostName).join(','));
    return true;
  }

  private async setCustomerCookies(customers: string[], token: string): Promise<boolean> {
    const addresses = customers.filter(isHostName).map(connectUrl);
    const set = await Promise.all(addresses.map((address) => this.setCookieValue(address, token)));
    return set.every(Boolean);
  }

  private async setCookieValue(address: string, value: string | null): Promise<boolean> {
    const answer = await setCookie(address, 'x-auth-token', value);
    if (!answer.ok && answer.reason !== UNAVAILABLE) window.alert(`Not able to set cookie for ${address}`);
    return answer.ok;
  }
}

/** The address of the sign-on service ("accounts") or of a customer. */
function connectUrl(customerId: string): string {
  return ADDRESS.replace('<customerId>', customerId);
}

/** A customer id becomes part of a host name, and must not lead the token to another one. */
const isHostName = (customerId: string): boolean => /^[a-z\d-]+$/i.test(customerId);

export const Hublane = new ConnectedServices();
