import { events } from '../../context/events';
import type { SubmittedPlan } from '../../context/events/monthly_plan';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { leadToList } from '../../mixins/lead_to_list';

export interface MonthlyPlanState {
  /** The form of one plan; absent until it is first opened. */
  actionable?: FormState<PlanInHand>;
  submittedPlans: readonly SubmittedPlan[];
  loading: boolean;
  failed: boolean;
}

/** The submitted plan that is revised; without one, a new plan is made. */
interface PlanInHand {
  readonly plan?: SubmittedPlan;
}

const NOTHING_LOADED: MonthlyPlanState = {
  submittedPlans: [],
  loading: false,
  failed: false,
};

const Requests = Deferrable(FeatureModel<MonthlyPlanState>);

/** The plans for whole months: those that the user has submitted, and the form in which one is made or revised. */
export class MonthlyPlan extends Requests {
  protected state = NOTHING_LOADED;
  override readonly searchPath = '/vantro/monthly_plan.php';
  readonly actionable = new FormStateMachine<PlanInHand>({
    context: this,
    path: '/vantro/monthly_plan_dsl.php',
    submitPath: '/vantro/monthly_plan_dsl_submit.php',
    keeps: 'untilLeft',
  });

  async getSubmittedPlans(): Promise<void> {
    this.set({ loading: true, failed: false });
    const answer = await this.index<{ readonly plans?: unknown } | null>();
    if (isDropped(answer)) return;
    const submittedPlans = answer.ok ? recordsIn<SubmittedPlan>(answer.value?.plans) : undefined;
    this.set({ loading: false, failed: !answer.ok, ...(submittedPlans && { submittedPlans }) });
  }

  /** Opens the form for a new plan, or to revise one. */
  init(plan?: SubmittedPlan): Promise<void> {
    return this.actionable.init({
      subject: { plan },
      id: plan?.id ?? null,
      options: { purpose: plan?.id ?? 'plan' },
    });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.actionable;
    await this.actionable.takeAction({
      data: { purpose: subject?.plan?.id ?? null },
      success: (saved) =>
        leadToList(this.bus, saved, events.monthlyPlan.getSubmittedPlans, '/monthly_plan/index'),
    });
  }

  withSubState(form: FormState<PlanInHand>): void {
    this.set({ actionable: form });
  }
}
