import dayjs from 'dayjs';
import { freeze } from 'immer';
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { trackTiming } from '../lib/analytics';
import {
  EMPTY_ANSWER,
  errorText,
  type Failure,
  failed,
  isDropped,
  type Outcome,
  refusalText,
  rejectsSession,
  SUPERSEDED,
  type Success,
  UNREADABLE_ANSWER,
  unlessRefused,
} from '../lib/outcome';
import type { Query } from '../lib/query_string';
import { type RequestOptions, request } from '../lib/request';

export interface DeferrableOptions {
  /** Whether answers may come from the cache. They are kept in it either way. */
  cache?: boolean;
  /** Whether the user is told about a missing network, and in the server's words about a refusal. True by default. */
  showError?: boolean;
}

/** How one question is asked. */
export interface QuestionOptions extends Pick<RequestOptions, 'headers' | 'credentials' | 'session'> {
  cache?: boolean;
}

// A mixin's base takes any arguments: the language accepts no narrower type here.
// biome-ignore lint/suspicious/noExplicitAny: required by the language for class factories
export type Constructor<T> = abstract new (...args: any[]) => T;

/** The base of what only asks questions, for a model that keeps the answers. */
export abstract class OnBus {
  constructor(readonly bus: EventBus) {}
}

/** The answers that the models of a class share. Those of an earlier stamp are dropped. */
interface Cache {
  readonly stamp: string;
  readonly answers: Map<string, Success<unknown>>;
}

/** By model class. They go with the bus, and so with their user. */
const caches = new WeakMap<EventBus, Map<unknown, Cache>>();

/**
 * Gives a model its reading calls of the app server. Only the newest answer counts, and with `cache` it serves equal
 * questions for the rest of the hour.
 */
export function Deferrable<Base extends Constructor<{ readonly bus: EventBus }>>(
  base: Base,
  { cache: cacheByDefault = false, showError = true }: DeferrableOptions = {},
) {
  abstract class DeferrableModel extends base {
    /** The server path that `get` asks. */
    readonly path: string = '';
    /** The server path that `index` asks. */
    readonly searchPath: string = '';

    /** The newest question on each path. */
    readonly #latest = new Map<string, string>();
    readonly #unanswered = new Set<AbortController>();

    get<T>(query?: Query, options?: QuestionOptions): Promise<Outcome<T>> {
      return this.indexAt(this.path, query, options);
    }

    index<T>(query?: Query, options?: QuestionOptions): Promise<Outcome<T>> {
      return this.indexAt(this.searchPath, query, options);
    }

    async indexAt<T>(path: string, query?: Query, options: QuestionOptions = {}): Promise<Outcome<T>> {
      const { cache = cacheByDefault, ...rest } = options;
      const key = this.#cacheKey(path, query);
      this.#latest.set(path, key);
      const answers = this.#cachedAnswers();
      const cached = cache ? answers.get(key) : undefined;
      if (cached && this.canServe(cached.value)) return cached as Success<T>;

      const outcome = await this.#ask<T>(path, { ...rest, query });
      if (isDropped(outcome)) return outcome;
      const isLatest = this.#latest.get(path) === key;
      if (outcome.ok) {
        freeze(outcome.value, true);
        answers.set(this.#cacheKey(path, query), outcome);
        return isLatest ? outcome : failed(SUPERSEDED);
      }
      this.tellFailure(outcome, isLatest);
      return isLatest ? outcome : failed(SUPERSEDED);
    }

    /** Drops every answer still on its way, for when what they would be shown in is gone. */
    dropAnswers(): void {
      for (const question of this.#unanswered) question.abort();
    }

    /** Forgets the answers of every instance of this class, those still on their way included. */
    _flushCache(): void {
      caches.get(this.bus)?.delete(this.constructor);
    }

    /** The stamp after which an answer is no longer taken from the cache. */
    protected __cacheSuffix(): string {
      return dayjs().format('DDMMYYYYTHH');
    }

    /** Whether what was kept of an answer spares the question. */
    protected canServe(_kept: unknown): boolean {
      return true;
    }

    protected async askServer<T>(path: string, options: RequestOptions): Promise<Outcome<T>> {
      const started = performance.now();
      const outcome = await request<T>(path, options);
      trackTiming(path, performance.now() - started);
      return outcome;
    }

    protected tellFailure(failure: Failure, isLatest: boolean): void {
      console.warn('A request failed', failure.status, failure.reason);
      if (failure.reason === EMPTY_ANSWER || failure.reason === UNREADABLE_ANSWER) {
        this.bus.trigger(events.ui.alert, failure.reason, 'Info');
      } else if (showError && isLatest) {
        // The end of a session speaks for itself.
        const text = rejectsSession(failure) ? errorText(failure) : refusalText(failure);
        if (text) this.bus.trigger(events.ui.alert, text, 'Info');
      }
    }

    /** Nothing is asked in the name of the next user, and no answer of the last one counts. */
    async #ask<T>(path: string, options: RequestOptions): Promise<Outcome<T>> {
      const { closed } = this.bus;
      if (closed.aborted) return failed(SUPERSEDED);
      const question = new AbortController();
      const drop = () => question.abort();
      this.#unanswered.add(question);
      closed.addEventListener('abort', drop);
      const outcome = unlessRefused(await this.askServer<T>(path, { ...options, signal: question.signal }));
      closed.removeEventListener('abort', drop);
      this.#unanswered.delete(question);
      return question.signal.aborted ? failed(SUPERSEDED) : outcome;
    }

    #cacheKey(path: string, query: Query | undefined): string {
      return `${path}:${query ? JSON.stringify(query) : '-'}:${this.__cacheSuffix()}`;
    }

    #cachedAnswers(): Map<string, Success<unknown>> {
      const stamp = this.__cacheSuffix();
      const ofBus = caches.get(this.bus) ?? new Map<unknown, Cache>();
      caches.set(this.bus, ofBus);
      const kept = ofBus.get(this.constructor);
      const cache = kept?.stamp === stamp ? kept : { stamp, answers: new Map() };
      ofBus.set(this.constructor, cache);
      return cache.answers;
    }
  }
  return DeferrableModel;
}
