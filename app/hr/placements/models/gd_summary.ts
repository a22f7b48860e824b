import type { CandidateStatus } from '../../../context/events/placements';
import { FeatureModel } from '../../../context/feature_model';
import { isDropped } from '../../../lib/outcome';
import { recordsIn } from '../../../lib/values';
import { Deferrable } from '../../../mixins/deferrable';
import type { HubList } from '../../models/hub';
import { type ChosenDrive, RECRUITMENT_PATH } from './campuses';

const NOT_ASKED: HubList<CandidateStatus> = { rows: null, loading: false, failed: false };

/** How many candidates of the chosen drive stand where in the group discussion. */
export class GDSummary extends Deferrable(FeatureModel<HubList<CandidateStatus>>) {
  protected state = NOT_ASKED;
  override readonly path = RECRUITMENT_PATH;

  async fetch(drive: ChosenDrive): Promise<void> {
    this.set({ loading: true, failed: false });
    const answer = await this.get<unknown>({ purpose: 'gd_summary', ...drive });
    if (isDropped(answer)) return;
    const rows = answer.ok ? recordsIn<CandidateStatus>(Object(answer.value).summary) : this.state.rows;
    this.replace({ rows, loading: false, failed: !answer.ok });
  }

  /** Leaves nothing of one drive, or of one user, to the next. */
  reset(): void {
    this.dropAnswers();
    this.replace(NOT_ASKED);
  }
}
