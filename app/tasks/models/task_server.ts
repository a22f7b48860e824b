import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { registerSessionService } from '../../context/request_hook';
import { taskManagerUrl } from '../../lib/app_defaults';
import { failed, type Outcome, SUPERSEDED } from '../../lib/outcome';
import { type Query, queryString } from '../../lib/query_string';
import { type RequestOptions, request } from '../../lib/request';
import { UserAuthorization } from '../../lib/user_authorization';
import { Hublane } from '../../login/models/hub_lane';
import { AS_JSON } from '../../task_kit/models/json_service';

/** What a request tells of the user besides the cookie, and in which form. */
export type Client = Pick<RequestOptions, 'session' | 'headers'>;

/** With the headers of the session, and by the app's rules for rejected sessions and for acting as somebody else. */
export const bySession: Client = {};
export const bySessionAsJson: Client = { headers: AS_JSON };
/** The sign-on's cookie alone says who asks. */
export const byCookie: Client = { session: false };
export const byCookieAsJson: Client = { session: false, headers: AS_JSON };

registerSessionService(taskManagerUrl);

/** Milliseconds that a request waits for the sign-on before it counts as failed. */
const LONGEST_SIGN_ON = 20_000;

/**
 * Sends a request to the task server, for instance `askTaskServer(bus, 'tasks/7', bySession)`. On a page that a push
 * message or a restart has opened it waits until the user is signed on there. Nothing more goes out for who has
 * signed out.
 */
export async function askTaskServer<T>(
  bus: EventBus,
  path: string,
  options: RequestOptions = {},
): Promise<Outcome<T>> {
  const isSignedOn = await signedOn(bus);
  if (bus.closed.aborted || options.signal?.aborted) return failed(SUPERSEDED);
  if (!isSignedOn) return failed('error');
  const address = `${taskManagerUrl().replace(/\/+$/, '')}/api/v3/${path}`;
  return Hublane.ask(() => request<T>(address, { credentials: 'include', ...options }));
}

/** The body of a request that the task server reads like the fields of a form. */
export const asForm = (values: Query): URLSearchParams => new URLSearchParams(queryString(values));

/** Whether the user is signed on to the task server, whose address is known no earlier. */
function signedOn(bus: EventBus): Promise<boolean> | true {
  if (UserAuthorization.isTaskManagerAuthorized()) return true;
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(patience);
      bus.unbind(events.tasks.refreshUrl, look);
      resolve(UserAuthorization.isTaskManagerAuthorized());
    };
    const look = () => UserAuthorization.isTaskManagerAuthorized() && end();
    const patience = setTimeout(end, LONGEST_SIGN_ON);
    bus.bind(events.tasks.refreshUrl, look);
    bus.closed.addEventListener('abort', end);
  });
}
