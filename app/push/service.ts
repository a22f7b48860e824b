import { failed, type Outcome, succeeded } from '../lib/outcome';
import { isDemo } from '../platform/demo_phone';
import { device } from '../platform/device';
import { apiContext, settings } from '../settings';
import { config } from './config';

/** Base address of the notification service. Unless it is set, the app server stands in for it. */
export const notificationServer: string =
  settings.notificationServer || (isDemo ? `${apiContext}/demo` : apiContext);

const NOT_REGISTERED = 'Ns url is null or App is not registered with FCM';

interface ServiceRequest {
  method?: 'GET' | 'POST' | 'PUT';
  headers?: Record<string, string>;
  json?: unknown;
}

/**
 * A request with no headers but those given. The app's own requests carry the session, which is no business of
 * the notification service, and none of them may write while another employee is impersonated.
 */
export async function send<T>(
  address: string,
  { method = 'GET', headers, json }: ServiceRequest = {},
): Promise<Outcome<T>> {
  try {
    const answer = await fetch(address, {
      method,
      headers: { 'content-type': 'application/json', ...headers },
      body: json === undefined ? undefined : JSON.stringify(json),
      cache: 'no-store',
    });
    const body = await answer.json().catch(() => undefined);
    return answer.ok
      ? succeeded(body)
      : failed(answer.statusText || 'error', { status: answer.status, body });
  } catch {
    return failed('error');
  }
}

/** Asks the notification service about the notifications of the user for whom this phone is registered. */
export async function askAsUser<T>(path: string, options?: ServiceRequest): Promise<Outcome<T>> {
  // A plain browser is never registered, and what it shows is for trying things out.
  const server = device() ? config.get('nsUrl') : notificationServer;
  const token = config.get('ns_user_auth_token');
  if (!server || (device() && !token)) return failed(NOT_REGISTERED);
  const headers = token ? { 'X-USER-AUTH-TOKEN': token } : undefined;
  return send(`${server}/users/notifications${path}`, { ...options, headers });
}
