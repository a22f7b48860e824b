import type { EventBus } from '../../context/bus';
import type { WindowFilter } from '../../context/events/arguments';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

/** Figures of one kind. Without a known type a card counts as one with a single figure. */
export interface DailyReportCard {
  readonly label: string;
  /** "highlight" for one figure with a line of text, "list" for several figures side by side. */
  readonly type: string;
  /** "R", "A" or "G": how good the figures are. */
  readonly status?: string | null;
  readonly text?: string | number | null;
  readonly summary?: string | null;
  readonly items?: readonly { readonly label: string; readonly value: string | number }[] | null;
}

/** What the server reads out of the figures. */
export interface InferenceRecord {
  /** "good" or "bad". */
  readonly status?: string | null;
  readonly title: string;
  readonly description?: string | null;
}

export interface ReportListState<Item> {
  /** Null until the server has answered. */
  readonly items: readonly Item[] | null;
  readonly loading: boolean;
  readonly failed: boolean;
}

const Requests = Deferrable(FeatureModel<ReportListState<object>>);

/** What the server tells of a time. It is asked anew each time that it is shown. */
export class ReportList<Item extends object> extends Requests {
  protected state: ReportListState<Item> = NOTHING;

  constructor(
    bus: EventBus,
    override readonly searchPath: string,
  ) {
    super(bus);
  }

  override getState(): ReportListState<Item> {
    return this.state;
  }

  async fetch(window: WindowFilter): Promise<void> {
    this.dropAnswers();
    this.set({ loading: true, failed: false });
    const answer = await this.index<unknown>({ ...window });
    if (isDropped(answer)) return;
    const items = answer.ok ? recordsIn<Item>(answer.value) : [];
    this.replace({ items, loading: false, failed: !answer.ok });
  }

  reset(): void {
    this.dropAnswers();
    this.replace(NOTHING);
  }
}

const NOTHING = { items: null, loading: false, failed: false };
