import { events } from '../../context/events';
import type { CallRecord } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { webAddress } from '../../lib/safe_link';
import { Deferrable } from '../../mixins/deferrable';
import { openInBrowser } from '../../platform/browser';
import { device } from '../../platform/device';
import { callsInView } from '../calls_in_view';

export interface RecordingsState {
  /** The call that is played, with the address of its recording. */
  readonly selectedCallRecord: CallRecord | null;
  readonly loading: boolean;
}

const SILENCE: RecordingsState = { selectedCallRecord: null, loading: false };

/** Plays the recordings of cloud calls. */
export class Recordings extends Deferrable(FeatureModel<RecordingsState>) {
  protected state = SILENCE;
  override readonly path = '/vantro/miscellaneous.php';

  /** The server gives out the address only for a while. It is of no use once the user has left the calls. */
  async getAudioURL(call: CallRecord): Promise<void> {
    this.set({ loading: true });
    const query = { purpose: 'cloud_audio_url', id: call.nubra_id };
    const answer = await this.get<{ audio_url?: string | null } | null>(query);
    if (isDropped(answer)) return;
    this.set({ loading: false });
    const calls = callsInView();
    if (answer.ok && calls) this.play({ ...call, audio_url: webAddress(answer.value?.audio_url) }, calls);
  }

  /** The player has a route of its own, so that going back closes it. An iPhone's browser plays better. */
  private play(call: CallRecord, calls: string): void {
    if (!call.audio_url) this.bus.trigger(events.ui.alert, 'There is no recording of this call.', 'Info');
    else if (device()?.platform === 'iOS') openInBrowser(call.audio_url);
    else {
      this.set({ selectedCallRecord: call });
      this.bus.trigger(events.ui.route, `${calls}/playback`);
    }
  }
}
