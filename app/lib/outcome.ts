export type Failure = {
  ok: false;
  /** What went wrong: one of the reasons below, or the status text of the answer. */
  reason: string;
  /** The answer's status; 0 when there was no answer. */
  status: number;
  /** The answer's body as text, and read as JSON where it was JSON. */
  text?: string;
  body?: unknown;
};

export type Success<T> = {
  ok: true;
  value: T;
  /** The answer's headers, for what a server tells there, such as how long a list is. */
  headers?: Headers;
  status?: number;
};

/** How a server call ended. It is delivered by a promise that never rejects. */
export type Outcome<T> = Success<T> | Failure;

/** The status with which the server asks for a newer version of the app. */
export const UPDATE_REQUIRED = 426;
/** The server's mark on an answer that ends the session. */
const SESSION_REJECTED = 'tallisrejected';

/** The request was stopped before it was answered: by the write block, or by whoever started it. */
export const CANCELED = 'canceled';
/** A newer question took this one's place, so its answer must not be shown. */
export const SUPERSEDED = 'Slow Request ignored';
export const OFFLINE = 'Unable to reach Tallis, Please check if you are online and try again.';
export const EMPTY_ANSWER = 'Empty response from server.';
export const UNREADABLE_ANSWER = 'Invalid JSON response from server.';

export const succeeded = <T>(value: T, rest: Omit<Success<T>, 'ok' | 'value'> = {}): Success<T> => ({
  ...rest,
  ok: true,
  value,
});

export const failed = (reason: string, rest: Partial<Failure> = {}): Failure => ({
  status: 0,
  ...rest,
  ok: false,
  reason,
});

/** True for the answer to a question that nobody asks any more: leave the state alone. */
export const isDropped = (outcome: Outcome<unknown>): outcome is Failure =>
  !outcome.ok && outcome.reason === SUPERSEDED;

/** The server took what it was sent, whatever it says to it. */
export const isAccepted = (outcome: Outcome<unknown>): boolean =>
  outcome.ok || (outcome.status >= 200 && outcome.status < 300);

/** Some refusals come with the status of a success, as a mere text: "Session expired". */
export const unlessMereText = <T>(outcome: Outcome<T>): Outcome<T> =>
  outcome.ok && typeof outcome.value === 'string' && outcome.value.trim()
    ? failed('refused', { status: 200, body: { message: outcome.value } })
    : outcome;

/** The same for a question, which a record refuses too that holds nothing but the reason. */
export function unlessRefused<T>(outcome: Outcome<T>): Outcome<T> {
  const answer = unlessMereText(outcome);
  return answer.ok && isReport(answer.value)
    ? failed('refused', { status: 200, body: answer.value })
    : answer;
}

function isReport(answer: unknown): boolean {
  if (typeof answer !== 'object' || answer === null || Array.isArray(answer)) return false;
  const { status, success, code, message, error, ...rest } = answer as Readonly<Record<string, unknown>>;
  const isGranted = success === true || /^(success|ok)/i.test(String(status));
  const hasReason = Boolean(message || error || /^(error|fail)/i.test(String(status)));
  return !isGranted && hasReason && Object.values(rest).every((value) => value === null || value === '');
}

/** The server no longer takes the session in whose name it was asked. */
export const rejectsSession = ({ status, text = '' }: Failure): boolean =>
  (status === 401 || status === 409) && text.includes(SESSION_REJECTED);

/** No network, as opposed to a request that was stopped on purpose. */
export const isOffline = (failure: Failure): boolean =>
  failure.status === 0 && failure.reason !== CANCELED && failure.reason !== SUPERSEDED;

/** The server's own words about a failure: its `message`, or those of a list of answers; else empty. */
export function errorText(failure: Failure): string {
  const messageOf = (answer: unknown) => {
    const message = (answer as { message?: unknown } | null)?.message;
    return typeof message === 'string' ? message : '';
  };
  return Array.isArray(failure.body)
    ? failure.body.map(messageOf).filter(Boolean).join(', ')
    : messageOf(failure.body);
}

/** What the user is told about a failed call: no network in the app's words, all else in the server's. */
export const failureText = (failure: Failure): string => (isOffline(failure) ? OFFLINE : errorText(failure));

/** The same about something that the user has asked for, and so must hear about in any case. */
export function refusalText(failure: Failure): string {
  const { reason, status } = failure;
  // The write block and the prompt for an update speak for themselves.
  if (reason === CANCELED || status === UPDATE_REQUIRED) return '';
  if (reason === EMPTY_ANSWER || reason === UNREADABLE_ANSWER) return reason;
  return failureText(failure) || 'That did not work. Check the network and try again.';
}
