import dayjs from 'dayjs';
import type { MonthOfYear } from '../../context/events/arguments';
import type { IncentiveItem, TeamMemberIncentive } from '../../context/events/incentives';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import type { IncentiveSlab, IncentiveSummary, TeamIncentiveSummary } from './incentive_records';

/** Answers all that incentives ask, told apart by the purpose. */
export const INCENTIVES_PATH = '/service/incentive_data.php';
const APP = 'lumora';

export interface IncentiveDashboardState {
  /** The user's own month, or, for a manager, that of the team. */
  readonly self: IncentiveSummary | null;
  readonly rsm: TeamIncentiveSummary | null;
  readonly slabInfo: readonly IncentiveSlab[];
  /** What was chosen last: an item, whose orders are listed, or a member of the team. */
  readonly activeData: IncentiveItem | TeamMemberIncentive | null;
  /** The month whose figures are shown. */
  readonly filters: MonthOfYear;
  readonly loading: boolean;
  /** The last load didn't come. */
  readonly failed: boolean;
}

const NOTHING_LOADED = {
  self: null,
  rsm: null,
  slabInfo: [],
  activeData: null,
  loading: false,
  failed: false,
} satisfies Partial<IncentiveDashboardState>;

const presentMonth = (): MonthOfYear => ({ month: String(dayjs().month() + 1), year: dayjs().year() });

const Requests = Deferrable(FeatureModel<IncentiveDashboardState>);

/** What a month pays, and the slabs by which it does. Asking for the one drops the answer to the other. */
export class IncentiveDashboard extends Requests {
  protected state: IncentiveDashboardState = { ...NOTHING_LOADED, filters: presentMonth() };
  override readonly searchPath = INCENTIVES_PATH;

  async fetch(): Promise<void> {
    const { month, year } = this.state.filters;
    this.set({ self: null, rsm: null });
    const answer = await this.ask<{ data?: unknown; rsm?: unknown }>({ purpose: 'summary', month, year });
    if (!answer) return;
    const [self = null] = recordsIn<IncentiveSummary>(answer.data);
    const [rsm = null] = recordsIn<TeamIncentiveSummary>(answer.rsm);
    this.set({ self, rsm });
  }

  async fetchSlabInfo(): Promise<void> {
    this.set({ slabInfo: [] });
    const answer = await this.ask<{ slab_info?: unknown }>({ purpose: 'slab_info' });
    if (answer) this.set({ slabInfo: recordsIn(answer.slab_info) });
  }

  /** An item is one of the month that is shown, unless another is named. */
  updateData(activeData: IncentiveItem | TeamMemberIncentive, filters = this.state.filters): void {
    this.set({ activeData, filters });
  }

  updateFilter(filters: MonthOfYear): Promise<void> {
    this.set({ filters });
    return this.fetch();
  }

  /** Gives nothing when the answer failed, or when something else has been asked since. */
  private async ask<Answer>({ purpose, ...query }: { purpose: string } & Partial<MonthOfYear>) {
    this.set({ loading: true, failed: false });
    const answer = await this.index<Answer | null>({ purpose, app: APP, ...query });
    if (isDropped(answer)) return null;
    this.set({ loading: false, failed: !answer.ok });
    return answer.ok ? answer.value : null;
  }
}
