import dayjs from 'dayjs';
import type { ChartType, DashboardAnswer } from './dashboard';
import { type IdLabel, importance, OPEN_STATUSES, type RecordId, type TaskFilter } from './records';

/** Which of an answer's counts are charted: one kind of the user's tasks, or those of the employee it is about. */
export type ChartKey = ChartType | 'chart';

/** Part of a chart. The answer's lists know by its place what it stands for. */
interface Part {
  readonly place: number;
  readonly label: string;
}

export interface StatusChart {
  /** One for each importance; of a chart that is narrowed to one of them, one for each status. */
  readonly columns: readonly Part[];
  /** What one status has in each column. */
  readonly parts: readonly (Part & { readonly values: readonly number[] })[];
}

export type DateChart = readonly (Part & { readonly value: number })[];

/** The parameter that names the user, where that isn't who the task is assigned to. */
const USER_KEYS: Partial<Record<ChartKey, string>> = {
  tasks_owned_by_me: 'owner_id',
  tasks_assessing_by_me: 'assessed_by[]',
  tasks_mentoring_by_me: 'mentor_id[]',
  tasks_of_team: 'reporting_to[]',
};

/** Turns figures into charts, and a part of a chart into the question for the tasks behind it. */
export class ChartModel {
  readonly importance: readonly IdLabel[];
  private readonly status: readonly IdLabel[];
  private readonly date: readonly IdLabel[];

  constructor(
    private readonly data: DashboardAnswer,
    /** Whose tasks the figures count. */
    private readonly userId: RecordId,
  ) {
    this.importance = entriesIn(data.importance);
    this.date = entriesIn(data.date);
    // That they are about tasks goes without saying.
    this.status = entriesIn(data.status).map(({ id, label }) => ({ id, label: label.replace(/task/gi, '') }));
  }

  constructStatusChart(type: ChartKey): StatusChart {
    const parts = this.status.map(({ label }, place) => ({
      place,
      label,
      values: this.importance.map((_, column) => this.countOf(type, place, column)),
    }));
    const columns = this.importance.map(({ label }, place) => ({
      place,
      label: withCount(
        label,
        parts.reduce((sum, { values }) => sum + (values[place] ?? 0), 0),
      ),
    }));
    return { columns, parts };
  }

  /** The status chart of one importance, which is given by its place. */
  getDetailedStatusChart(type: ChartKey, chosen: number): StatusChart {
    const parts = this.status.map(({ label }, place) => {
      const count = this.countOf(type, place, chosen);
      const values = this.status.map((_, column) => (column === place ? count : 0));
      return { place, label: withCount(label, count), values };
    });
    return { columns: parts, parts };
  }

  constructDateChart(type: ChartKey): DateChart {
    return this.date.map(({ label }, place) => ({
      place,
      label,
      value: Number(this.data[type]?.date?.[place]) || 0,
    }));
  }

  /** What lists the tasks that a chart counts at a place. The chosen importance narrows only the status chart. */
  getMyTaskFilter(type: ChartKey, chart: 'status' | 'date', place: number, chosen: number): TaskFilter {
    const user = { [this.getUserType(type)]: this.userId };
    if (chart === 'status') return { ...user, status: this.status[place]?.id, ...this.narrowedTo(chosen) };
    return {
      ...user,
      'expected_closure_date[]': this.getDateFilter(this.date[place]?.id),
      'status_id[]': OPEN_STATUSES,
    };
  }

  getUserType(type: ChartKey): string {
    return USER_KEYS[type] ?? 'assigned_to_id';
  }

  /** The first and the last day that one of the closure dates stands for. */
  getDateFilter(dateId: number | undefined): readonly [from: string, to: string] {
    const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');
    switch (dateId) {
      case 1:
        return ['2000-01-01', day(-1)];
      case 2:
        return [day(0), day(0)];
      case 3:
        return [day(1), day(8)];
      case 4:
        return [day(1), day(31)];
      default:
        return [day(0), ''];
    }
  }

  private narrowedTo(chosen: number): TaskFilter {
    const id = this.importance[chosen]?.id;
    if (id === undefined) return {};
    return id === importance.sticky ? { sticky: true } : { importance: id };
  }

  private countOf(type: ChartKey, status: number, column: number): number {
    return Number(this.data[type]?.status_importance?.[status]?.[column]) || 0;
  }
}

/** The text of a chart's part: "High : 7". */
export const withCount = (label: string, count: number): string => `${label} : ${count}`;

/** A list of the answer. Damaged entries keep their place, since the counts go by it. */
const entriesIn = (list: unknown): IdLabel[] =>
  (Array.isArray(list) ? list : []).map((entry: Partial<IdLabel> | null) => ({
    id: Number(entry?.id),
    label: String(entry?.label ?? ''),
  }));
