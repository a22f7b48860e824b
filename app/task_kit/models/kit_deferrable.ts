import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { type Failure, failureText, type Outcome } from '../../lib/outcome';
import { type RequestOptions, request } from '../../lib/request';
import { type Constructor, Deferrable, type DeferrableOptions } from '../../mixins/deferrable';
import { asJson } from './json_service';

/**
 * `Deferrable` for a service with an address of its own. Only the newest answer on a path counts, and its `headers`
 * come with it. The session's headers go there once the feature has registered the service for them.
 *
 *     class Results extends KitDeferrable(BaseModel<State>) {
 *       protected override get url() {
 *         return `${taskManagerUrl()}/api/v3/tasks`;
 *       }
 *     }
 */
export function KitDeferrable<Base extends Constructor<{ readonly bus: EventBus }>>(
  base: Base,
  { showError = true, ...options }: DeferrableOptions = {},
) {
  abstract class KitDeferrableModel extends Deferrable(base, options) {
    /** What all paths follow. Without it they are the app server's. */
    protected get url(): string {
      return '';
    }

    /** What says nothing may say something the next time. */
    protected override canServe(kept: unknown): boolean {
      return Boolean(kept);
    }

    protected override askServer<T>(path: string, question: RequestOptions): Promise<Outcome<T>> {
      return request(this.url + path, asJson(question));
    }

    protected override tellFailure(failure: Failure, isLatest: boolean): void {
      if (showError && isLatest) this.bus.trigger(events.ui.alert, failureText(failure), 'Error');
    }
  }
  return KitDeferrableModel;
}
