import { FeatureModel } from '../../context/feature_model';
import { failed, type Outcome, SUPERSEDED } from '../../lib/outcome';
import { type Saved, type WriteOptions, write } from '../../mixins/write';

/** Takes what the user changes about calls to the server, one after the other. */
export class CallWrites extends FeatureModel<{ readonly saving: boolean }> {
  protected state = { saving: false };

  /** Does nothing while another write is on its way. */
  async send(path: string, options: WriteOptions): Promise<Outcome<Saved>> {
    if (this.state.saving) return failed(SUPERSEDED);
    return write(this.bus, path, {
      ...options,
      busy: (saving) => this.replace({ saving }),
      titles: { done: 'Success' },
    });
  }
}
