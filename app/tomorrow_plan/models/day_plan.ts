import { FeatureModel } from '../../context/feature_model';
import { isDropped, type Outcome } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { type CountsAnswer, countsIn, type DayPlanState } from './plan_records';

/** What the server answers about a day's plan. */
export interface PlanAnswer extends CountsAnswer {
  readonly plan_date?: unknown;
  readonly planned_tasks?: unknown;
}

const Requests = Deferrable(FeatureModel<DayPlanState>);

/** The plan of one day, which the server chooses until the user does. */
export abstract class DayPlan<State extends DayPlanState> extends Requests {
  protected abstract override state: State;
  /** The day to ask for. It outlives a failure. */
  private chosen: string | null = null;
  private isServersChoice = false;

  override getState(): Readonly<State> {
    return this.state;
  }

  /** The day that the plan is about, even if it could not be loaded; null for the server's choice. */
  get day(): string | null {
    return this.chosen;
  }

  /** Loads the plan of the day in hand. */
  async init(): Promise<void> {
    const date = this.chosen;
    const answer = await this.ask<PlanAnswer | null>(this.question(date));
    if (answer?.ok) this.take(answer.value ?? {}, date);
    else if (answer) {
      this.update((state) => {
        state.planDate = null;
        state.slots = [];
      });
    }
  }

  /** Otherwise it is known as soon as the plan is loaded. */
  get isDayKnown(): boolean {
    return this.chosen !== null;
  }

  /** Shows another day; an empty one lets the server choose. */
  async updatePlanDate(date: string): Promise<void> {
    this.choose(date || null);
    await this.init();
  }

  /** What was "tomorrow" is another day by now, so the server chooses anew. A day that the user has picked stays. */
  beginDay(): void {
    if (this.isServersChoice) this.choose(null);
  }

  protected abstract question(date: string | null): Query;

  /** Gives nothing when something else has been asked since. */
  protected async ask<Answer>(question: Query): Promise<Outcome<Answer> | undefined> {
    this.update((state) => {
      state.loading = true;
      state.failed = false;
    });
    const answer = await this.index<Answer>(question);
    if (isDropped(answer)) return undefined;
    this.update((state) => {
      state.loading = false;
      state.failed = !answer.ok;
    });
    return answer;
  }

  protected override set(changes: Partial<State>): void {
    this.replace({ ...this.state, ...changes });
  }

  protected take(answer: PlanAnswer, asked: string | null): void {
    const named = answer.plan_date;
    const planDate = typeof named === 'string' && named ? named : asked;
    if (planDate !== asked) this.isServersChoice = true;
    this.chosen = planDate;
    this.update((state) => {
      Object.assign(state, {
        planDate,
        slots: recordsIn(answer.planned_tasks),
        countedDay: planDate ?? '',
        counts: countsIn(answer),
      });
    });
  }

  /** The slots and counts of one day never stand under another. */
  protected choose(date: string | null): void {
    const isOther = date !== this.state.countedDay;
    this.chosen = date;
    this.isServersChoice = false;
    this.update((state) => {
      state.planDate = date;
      if (isOther) Object.assign(state, { slots: [], countedDay: null });
    });
  }
}
