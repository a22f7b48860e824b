import { errorText, type Failure, rejectsSession, UPDATE_REQUIRED } from '../lib/outcome';
import { type OutgoingRequest, setRequestHook, setStatusHandler } from '../lib/request';
import { deviceStorage } from '../lib/storage';
import { UserAuthorization } from '../lib/user_authorization';
import { apiContext, currentAppVersion } from '../settings';
import type { EventBus } from './bus';
import { events } from './events';
import { currentSession, type Session, setSession } from './session';

/** The user's own are the calls that list the employees and switch to one, and the sign-on to connected services. */
const OWN_CALLS = /(role_switch|handle_json_request)\.php$/;
const REFUSED = 'Write operations are not allowed when you have switched users!';

const sessionServices = new Set<() => string>([() => apiContext]);

/** Lets the requests of another service carry the session's headers too. Its address is read at each request. */
export function registerSessionService(address: () => string): void {
  sessionServices.add(address);
}

/** Adds the session's headers to requests, and stops writes while another employee is impersonated. */
export function installRequestHook(bus: EventBus, session: () => Session): void {
  setSession(session);
  setRequestHook((request) => {
    const user = session();
    if (!user.loggedIn) return 'send';

    const asSomebodyElse = Boolean(user.impersonatedUser) && !OWN_CALLS.test(request.address);
    if (asSomebodyElse && writes(request) && !mayWriteAsSomebodyElse(request)) {
      if (!request.unasked) bus.trigger(events.ui.alert, REFUSED, 'Info');
      return 'refuse';
    }
    if (!goesToSessionService(request.address)) return 'send';
    const headers = asSomebodyElse ? impersonationHeaders(user) : ownHeaders(user);
    for (const [name, value] of Object.entries(headers)) request.headers.set(name, value);
    return 'send';
  });
}

const ownHeaders = (user: Session) => ({
  authtoken: user.authenticationToken ?? '',
  key: user.key ?? '',
  mobilenumber: deviceStorage.getItem('user_mobileNumber') ?? '',
  currentversion: currentAppVersion,
});

const impersonationHeaders = (user: Session) => ({
  'x-parent-authtoken': user.authenticationToken ?? '',
  'x-parent-key': user.key ?? '',
  authtoken: user.impersonatedAuthToken ?? '',
  key: user.impersonatedKey ?? '',
  currentversion: currentAppVersion,
});

/** Ends the session when the server rejects it, and asks for an update when the server wants a newer app. */
export function installStatusHandlers(bus: EventBus): void {
  const rejected = (failure: Failure, { headers }: OutgoingRequest) =>
    rejectsSession(failure) && !isOfEarlierSession(headers);

  setStatusHandler(401, (failure, request) => {
    if (rejected(failure, request)) bus.trigger(events.login.logout);
  });
  setStatusHandler(409, (failure, request) => {
    if (!rejected(failure, request)) return;
    bus.trigger(events.login.updatePasswordHidden, true);
    bus.trigger(events.login.clearData);
  });
  setStatusHandler(UPDATE_REQUIRED, (failure) => {
    const message = errorText(failure) || 'update your app';
    bus.trigger(events.ui.alert, message, undefined, undefined, undefined, true);
  });
}

/** The answer to a request of the last user must not sign out the next one. */
function isOfEarlierSession(headers: Headers): boolean {
  const token = headers.get('x-parent-authtoken') ?? headers.get('authtoken');
  return Boolean(token) && token !== currentSession()?.authenticationToken;
}

function goesToSessionService(address: string): boolean {
  return [...sessionServices].some((service) => isUnder(address, service()));
}

/** A host that only begins like the service's is another one. */
function isUnder(address: string, service: string): boolean {
  const base = service.replace(/\/+$/, '');
  return base !== '' && address.startsWith(base) && /^([/?#]|$)/.test(address.slice(base.length));
}

const writes = ({ method, writesFor }: OutgoingRequest): boolean => method === 'POST' || Boolean(writesFor);

function mayWriteAsSomebodyElse({ body, writesFor }: OutgoingRequest): boolean {
  const feature = writesFor ?? featureNamedIn(body);
  return typeof feature === 'string' && UserAuthorization.writesWhileSwitched(feature);
}

/** A POST names in its body the feature on whose behalf it goes out. */
function featureNamedIn(body: string): unknown {
  if (!body.includes('role_switch_key')) return undefined;
  try {
    return (JSON.parse(body) as { role_switch_key?: unknown } | null)?.role_switch_key;
  } catch {
    return undefined;
  }
}
