import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { errorText, type Failure, type Outcome, UPDATE_REQUIRED } from '../../lib/outcome';
import { request } from '../../lib/request';

/** Takes what the user changes about calls to the server, one after the other. */
export class CallWrites extends FeatureModel<{ readonly saving: boolean }> {
  protected state = { saving: false };
  /** Another one with each user, so that nobody hears of what somebody else has done. */
  private user = {};

  /** Gives nothing while another write is on its way, nor to the next user. */
  async send(path: string, json: unknown): Promise<Outcome<unknown> | undefined> {
    if (this.state.saving) return undefined;
    const { user } = this;
    this.replace({ saving: true });
    const answer = await request(path, { method: 'POST', json });
    if (user !== this.user) return undefined;
    this.replace({ saving: false });
    return answer;
  }

  /** Tells of a failure in the server's words, or else in these. The prompt for an update speaks for itself. */
  tellFailure(failure: Failure, otherwise: string): void {
    if (failure.status === UPDATE_REQUIRED) return;
    this.bus.trigger(events.ui.alert, errorText(failure) || otherwise, 'Info');
  }

  reset(): void {
    this.user = {};
    this.replace({ saving: false });
  }
}
