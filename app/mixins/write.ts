import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import {
  CANCELED,
  EMPTY_ANSWER,
  errorText,
  type Failure,
  failed,
  type Outcome,
  refusalText,
  SUPERSEDED,
  succeeded,
  UPDATE_REQUIRED,
  unlessMereText,
} from '../lib/outcome';
import { type RequestOptions, request } from '../lib/request';
import type { OutgoingRecord } from './outgoing';
import { pageInView, presentPage } from './page_in_view';
import { saving } from './saving';
import { offerWayBack } from './way_back';

/** What the server says to what it has accepted; an answer of another shape counts as an empty one. */
export type SubmissionAnswer = Readonly<Record<string, unknown>>;

export interface Saved {
  readonly answer: SubmissionAnswer;
  /** The user is on another page by now, or at another record, and should stay there. */
  readonly wasLeft: boolean;
}

export interface WriteOptions extends RequestOptions {
  /** The record that it is about. While that is on its way, a second write about it does nothing. */
  about?: OutgoingRecord;
  /** Hears that it is on its way, and when it no longer is. What was put in stays meanwhile. */
  busy?: (isBusy: boolean) => void;
  /** Told of a success when the server has no words for it, or in place of them. Without it, nothing is told then. */
  done?: string | (() => string);
  /** The same of a failure. Without it, the user is told what is known of its reason. */
  undone?: string | ((failure: Failure) => string);
  /**
   * Whether the page still has all that was put in there. Whoever has gone on by the time of a failure is then asked
   * whether to go back to it.
   */
  isKept?: () => boolean;
  /** What stands over the words about a success, and about a failure. */
  titles?: { readonly done?: string; readonly undone?: string };
  /** The server may take it without a word. */
  mayBeEmpty?: boolean;
  /** Runs as soon as the server has taken it, before the user has read so. */
  accepted?: (answer: SubmissionAnswer) => void;
}

/**
 * Sends what the user changes on the server, by the one way that leads there:
 *
 * - Only what the server has plainly accepted is a success, whatever the status of its answer.
 * - What is `about` a record isn't sent twice at a time, and holds up nothing about another one.
 * - The user is told once how it ended, and reads that before anything follows.
 * - When the user changes, it goes on, but nobody is to hear of what somebody else has done: the outcome is a dropped
 *   one, which no caller has to tell from a failure.
 *
 *     const saved = await write(this.bus, '/vantro/share_video.php', { form, busy: (loading) => this.set({ loading }) });
 *     if (saved.ok) this.close();
 */
export async function write(
  bus: EventBus,
  path: string,
  { about, busy, done = '', undone, isKept, titles = {}, mayBeEmpty, accepted, ...options }: WriteOptions,
): Promise<Outcome<Saved>> {
  if (about?.leave() === false) return failed(SUPERSEDED);
  const page = presentPage();
  const isPageOpen = pageInView();
  const wasLeft = () => !isPageOpen() || about?.isInHand() === false;
  busy?.(true);
  const method = options.writesFor ? 'GET' : 'POST';
  const sent = request<unknown>(path, { method, ...options });
  const outcome = submissionAnswer(await (options.unasked ? sent : saving(sent)), mayBeEmpty);
  if (bus.closed.aborted) return failed(SUPERSEDED);
  about?.arrive();
  busy?.(false);
  if (!outcome.ok) {
    const words = options.unasked && !undone ? '' : wordsFor(outcome, undone);
    const another = about?.isInHand() === false && about.name;
    if (wasLeft() && isKept?.()) offerWayBack(bus, page, words);
    else tell(bus, words && another ? `${another}: ${words}` : words, titles.undone);
    return outcome;
  }
  const answer = outcome.value;
  const words = typeof done === 'string' ? textOf(answer.message) || done : done();
  const told = options.unasked ? undefined : tell(bus, words, titles.done);
  accepted?.(answer);
  await told;
  if (bus.closed.aborted) return failed(SUPERSEDED);
  return succeeded({ answer, wasLeft: wasLeft() });
}

/**
 * What the server has plainly accepted. Some refusals come with the status of a success: a mere text, such as "Session
 * expired", or `false`, or the page of a log-in or of a hotel's network.
 */
export function submissionAnswer(outcome: Outcome<unknown>, mayBeEmpty = false): Outcome<SubmissionAnswer> {
  const answer = unlessMereText(outcome);
  if (!answer.ok) return mayBeEmpty && answer.reason === EMPTY_ANSWER ? succeeded({}) : answer;
  const { value } = answer;
  if (value === false) return failed('refused', { status: 200, body: value });
  const isRecord = typeof value === 'object' && value !== null && !Array.isArray(value);
  return succeeded(isRecord ? (value as SubmissionAnswer) : {});
}

/** What the server has sent as a text. A number counts as one, and all else as none. */
export const textOf = (value: unknown): string | null =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : null;

/** The write block and the prompt for an update speak for themselves. */
function wordsFor(failure: Failure, undone: WriteOptions['undone']): string {
  if (failure.reason === CANCELED || failure.status === UPDATE_REQUIRED) return '';
  if (undone === undefined) return refusalText(failure);
  return typeof undone === 'string' ? errorText(failure) || undone : undone(failure);
}

function tell(bus: EventBus, message: string, title = 'Info'): Promise<void> | undefined {
  if (!message) return undefined;
  return new Promise((heard) => bus.trigger(events.ui.alert, message, title, heard));
}
