import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { errorText, type Failure, type Outcome, UPDATE_REQUIRED } from '../../lib/outcome';
import { request } from '../../lib/request';
import { presentUser } from '../../mixins/deferrable';

/** Takes what the user changes about calls to the server, one after the other. */
export class CallWrites extends FeatureModel<{ readonly saving: boolean }> {
  protected state = { saving: false };

  /** Gives nothing while another write is on its way, nor to the next user. */
  async send(path: string, json: unknown): Promise<Outcome<unknown> | undefined> {
    if (this.state.saving) return undefined;
    const isSameUser = presentUser();
    this.replace({ saving: true });
    const answer = await request(path, { method: 'POST', json });
    if (!isSameUser()) return undefined;
    this.replace({ saving: false });
    return answer;
  }

  /** Tells of a failure in the server's words, or else in these. The prompt for an update speaks for itself. */
  tellFailure(failure: Failure, otherwise: string): void {
    if (failure.status === UPDATE_REQUIRED) return;
    this.bus.trigger(events.ui.alert, errorText(failure) || otherwise, 'Info');
  }

  reset(): void {
    this.replace({ saving: false });
  }
}
