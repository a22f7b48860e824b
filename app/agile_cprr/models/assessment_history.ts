import type { AssessmentType } from '../../context/events/agile_cprr';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import type { AssessmentHistoryEntry } from './assessment_records';

interface AskedHistory {
  readonly employeeId: string;
  readonly type: AssessmentType;
  /** That of a member of the team. */
  readonly name?: string;
}

export interface AssessmentHistoryState {
  /** Whose history of what was asked for last. */
  readonly asked: AskedHistory | null;
  /** Null until it has come. */
  readonly history: readonly AssessmentHistoryEntry[] | null;
  readonly loading: boolean;
}

const NOTHING_ASKED: AssessmentHistoryState = { asked: null, history: null, loading: false };

/** The approved values of the user or of a member of the team. */
export class AssessmentHistory extends Deferrable(FeatureModel<AssessmentHistoryState>) {
  protected state = NOTHING_ASKED;
  override readonly searchPath = '/vantro/agile_cprr.php';

  async getHistory(employeeId: string, type: AssessmentType, name?: string): Promise<void> {
    const asked = { employeeId, type, name };
    this.replace({ asked, history: null, loading: true });
    const answer = await this.index<{ kpi?: unknown } | null>({
      purpose: 'history',
      user_id: employeeId,
      type,
    });
    if (isDropped(answer)) return;
    const history = answer.ok ? recordsIn<AssessmentHistoryEntry>(answer.value?.kpi) : null;
    this.replace({ asked, history, loading: false });
  }
}
