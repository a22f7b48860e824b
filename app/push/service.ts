import { failed, isAccepted, type Outcome, succeeded } from '../lib/outcome';
import { type RequestOptions, request } from '../lib/request';
import { isDemo } from '../platform/demo_phone';
import { device } from '../platform/device';
import { servicesLoaded } from '../platform/lifecycle';
import { apiContext, settings } from '../settings';
import { config } from './config';

/** Base address of the notification service. Unless it is set, the app server stands in for it. */
export const notificationServer: string =
  settings.notificationServer || (isDemo ? `${apiContext}/demo` : apiContext);

const NOT_REGISTERED = 'Ns url is null or App is not registered with FCM';

type ServiceRequest = Pick<RequestOptions, 'method' | 'headers' | 'json'>;

/**
 * A request without the session, which is no business of the notification service; nor may a switch to another
 * employee stop it.
 */
export async function send<T>(
  address: string,
  { headers, ...rest }: ServiceRequest = {},
): Promise<Outcome<T | undefined>> {
  const answer = await request<T>(address, {
    ...rest,
    headers: { 'content-type': 'application/json', ...headers },
    session: false,
  });
  return !answer.ok && isAccepted(answer) ? succeeded(undefined) : answer;
}

/** Asks the notification service about the notifications of the user for whom this phone is registered. */
export async function askAsUser<T>(path: string, options?: ServiceRequest): Promise<Outcome<T | undefined>> {
  // A phone that restarts straight into the inbox doesn't know yet that it is one.
  if (!device()) await servicesLoaded();
  // A plain browser is never registered, and what it shows is for trying things out.
  const server = device() ? config.get('nsUrl') : notificationServer;
  const token = config.get('ns_user_auth_token');
  if (!server || (device() && !token)) return failed(NOT_REGISTERED);
  const headers = token ? { 'X-USER-AUTH-TOKEN': token } : undefined;
  return send(`${server}/users/notifications${path}`, { ...options, headers });
}
