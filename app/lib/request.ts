import { apiContext } from '../settings';
import {
  CANCELED,
  EMPTY_ANSWER,
  type Failure,
  failed,
  type Outcome,
  succeeded,
  UNREADABLE_ANSWER,
} from './outcome';
import { type Query, queryString } from './query_string';

export interface RequestOptions {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Parameters appended to the address. */
  query?: Query;
  /** A body sent as JSON. */
  json?: unknown;
  /** A body sent as a form: fields, or files. */
  form?: FormData | URLSearchParams;
  headers?: Record<string, string>;
  signal?: AbortSignal;
  /** "include" for another service that knows the user by a cookie. */
  credentials?: RequestCredentials;
  /** False for a service that the session is no business of: only what is given here goes out. */
  session?: boolean;
  /** The feature that changes something on the server by this request, where that isn't plain from a POST. */
  writesFor?: string;
  /** The app sends it by itself. Whoever acts as somebody else needn't hear that it is held back. */
  unasked?: boolean;
}

/** What the hook before each request gets to see. */
export interface OutgoingRequest {
  /** The full address, before query parameters are appended. */
  address: string;
  method: string;
  /** The body as text; a form with files is no text. */
  body: string;
  headers: Headers;
  /** The feature for which a request writes that isn't a POST. */
  writesFor?: string;
  unasked?: boolean;
}

type BeforeRequest = (request: OutgoingRequest) => 'send' | 'refuse';
type StatusHandler = (failure: Failure, request: OutgoingRequest) => void;

let beforeRequest: BeforeRequest = () => 'send';
const statusHandlers = new Map<number, StatusHandler>();

/** Sets what happens before every request is sent: headers are added, or the request is refused. */
export function setRequestHook(hook: BeforeRequest): void {
  beforeRequest = hook;
}

/** Sets what happens after any answer with this status, once the caller has dealt with it. */
export function setStatusHandler(status: number, handler: StatusHandler): void {
  statusHandlers.set(status, handler);
}

/** A call of the app server (a path) or of another service (a full address) that answers in JSON. */
export async function request<T>(path: string, options: RequestOptions = {}): Promise<Outcome<T>> {
  const address = /^https?:/.test(path) ? path : apiContext + path;
  const method = options.method ?? 'GET';
  const headers = new Headers({ accept: 'application/json', ...options.headers });
  const text = options.json === undefined ? '' : JSON.stringify(options.json);
  if (text && !headers.has('content-type')) headers.set('content-type', 'application/json');

  const { session = true, writesFor, unasked } = options;
  const outgoing = { address, method, body: text, headers, writesFor, unasked };
  if (session && beforeRequest(outgoing) === 'refuse') return failed(CANCELED);

  const outcome = await send<T>(withQuery(address, options.query), {
    method,
    headers,
    body: text || options.form,
    signal: options.signal,
    credentials: options.credentials,
    // A pending identical request would otherwise hold this one back until it is answered.
    cache: 'no-store',
  });
  if (session && !outcome.ok) {
    const handler = statusHandlers.get(outcome.status);
    if (handler) setTimeout(handler, 0, outcome, outgoing);
  }
  return outcome;
}

function withQuery(address: string, query: Query | undefined): string {
  const parameters = query ? queryString(query) : '';
  if (!parameters) return address;
  return `${address}${address.includes('?') ? '&' : '?'}${parameters}`;
}

async function send<T>(address: string, init: RequestInit): Promise<Outcome<T>> {
  let answer: Response;
  let text: string;
  try {
    answer = await fetch(address, init);
    text = await answer.text();
  } catch {
    if (init.signal?.aborted) return failed(CANCELED);
    await pageStays();
    return failed('error');
  }
  const { status, headers } = answer;
  const body = readBody(text);
  if (!answer.ok) return failed(answer.statusText || 'error', { status, text, body });
  if (body === undefined) return failed(text.trim() ? UNREADABLE_ANSWER : EMPTY_ANSWER, { status, text });
  return succeeded(body as T, { status, headers });
}

/**
 * The browser breaks requests off when the page is left or loaded anew, which looks as if there were no network.
 * Such a page has no next task, so nobody there takes a request that has arrived for one to send again.
 */
function pageStays(): Promise<void> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
}

function readBody(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
