import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

type Count = string | number | null;

/** A figure about the whole visit, which is of the type "single", or what is known of one stall. */
export interface StallCard {
  readonly type?: string | null;
  readonly text?: Count;
  readonly label?: string | null;
  readonly stall_name?: string | null;
  /** How often the stall was rated poor, average and best. */
  readonly rating?: readonly { readonly count?: Count }[] | null;
  readonly visited?: boolean | Count;
  /** In minutes. */
  readonly spent_time?: Count;
  readonly points_earned?: Count;
}

export interface ScoreboardState {
  /** Null while they aren't known. */
  readonly stalls: readonly StallCard[] | null;
  readonly loading: boolean;
  readonly failed: boolean;
}

const NOTHING_KNOWN: ScoreboardState = { stalls: null, loading: false, failed: false };

/** How far the user has come with the stalls. */
export class PellwickScoreboard extends Deferrable(FeatureModel<ScoreboardState>) {
  protected state = NOTHING_KNOWN;
  override readonly path = '/vantro/stall_scorecard_summary.php';

  async fetch(): Promise<void> {
    this.replace({ ...NOTHING_KNOWN, loading: true });
    const answer = await this.get<unknown>();
    if (isDropped(answer)) return;
    const stalls = answer.ok ? recordsIn<StallCard>(answer.value) : null;
    this.replace({ stalls, loading: false, failed: !answer.ok });
  }
}
