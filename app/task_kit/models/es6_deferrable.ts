import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import {
  errorText,
  type Failure,
  failed,
  isOffline,
  type Outcome,
  SUPERSEDED,
  succeeded,
  unlessRefused,
} from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { request } from '../../lib/request';
import { isEmpty } from '../../lib/values';
import type { Constructor } from '../../mixins/deferrable';
import type { AnalyticsManager } from './analytics_manager';
import { asJson } from './json_service';
import { keepAnswer, keptAnswer, userOfAnswers } from './kept_answers';
import { ZEBLocalStorage } from './kit_local_storage';

interface KitQuestion {
  /** Whether the user is told about a refusal. */
  showError?: boolean;
}

/**
 * Gives a model reading calls of a service that the session is no business of. Each answer goes to its own caller,
 * however late it comes: a caller drops what it no longer wants.
 */
export function ES6_Deferrable<Base extends Constructor<{ readonly bus: EventBus }>>(base: Base) {
  abstract class ES6DeferrableModel extends base {
    /** The path that `get` asks. */
    readonly path: string = '';
    /** The path that `index` asks. */
    readonly searchPath: string = '';
    /** Whether answers are kept on the phone. They don't get old there: `clear` has one asked for anew. */
    readonly cacheResults: boolean = false;
    /** Hears of the refusals that the user is told about, if the model has one. */
    protected readonly analyticsManager?: Pick<typeof AnalyticsManager, 'reportErrorToGoogle'>;

    /** What all paths follow. Without it they are the app server's. */
    protected get url(): string {
      return '';
    }

    get<T>(query?: Query, question?: KitQuestion): Promise<Outcome<T>> {
      return this._resource(this.path, query, question);
    }

    index<T>(query?: Query, question?: KitQuestion): Promise<Outcome<T>> {
      return this._resource(this.searchPath, query, question);
    }

    async _resource<T>(
      path: string,
      query?: Query,
      { showError = true }: KitQuestion = {},
    ): Promise<Outcome<T>> {
      const key = this._cacheKey(path, query);
      const kept = this.cacheResults ? keptAnswer(key) : undefined;
      if (!isEmpty(kept)) return succeeded(kept as T);

      const user = userOfAnswers();
      const answer = unlessRefused(await request<T>(this.url + path, asJson({ query, session: false })));
      if (this.bus.closed.aborted) return failed(SUPERSEDED);
      if (!answer.ok) this.onFail(answer, showError, path);
      else if (this.cacheResults && !isEmpty(answer.value)) keepAnswer(key, answer.value, user);
      return answer;
    }

    /** Has the answer to a question without parameters asked for anew. */
    clear(path: string): void {
      ZEBLocalStorage.remove(this._cacheKey(path));
    }

    /** A missing network is left to the page, which offers to ask again. */
    protected onFail(failure: Failure, showError: boolean, path: string): void {
      if (!showError || isOffline(failure)) return;
      // Not every server gives its refusals a name.
      const message = failure.reason === 'error' ? errorText(failure) : failure.reason;
      // What was asked there stays on the phone.
      const address = this.url + path.replace(/\?.*/, '');
      this.analyticsManager?.reportErrorToGoogle(`API error while fetching URL '${address}': ${message}`);
      this.bus.trigger(events.ui.alert, message);
    }

    protected _cacheKey(path: string, query?: Query): string {
      return `${this.url}${path}:${isEmpty(query) ? 'index' : JSON.stringify(query)}`;
    }
  }
  return ES6DeferrableModel;
}
