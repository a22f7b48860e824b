import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { errorText, type Failure, failed, isOffline, type Outcome, SUPERSEDED } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { request } from '../../lib/request';
import { type Constructor, presentUser } from '../../mixins/deferrable';
import { asJson } from './json_service';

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
      const isSameUser = presentUser();
      const answer = await request<T>(this.url + path, asJson({ query, session: false }));
      if (!isSameUser()) return failed(SUPERSEDED);
      if (!answer.ok && showError) this.onFail(answer);
      return answer;
    }

    /** A missing network is left to the page, which offers to ask again. */
    protected onFail(failure: Failure): void {
      if (isOffline(failure)) return;
      // Not every server gives its refusals a name.
      this.bus.trigger(events.ui.alert, failure.reason === 'error' ? errorText(failure) : failure.reason);
    }
  }
  return ES6DeferrableModel;
}
