import { castDraft } from 'immer';
import { events } from '../../context/events';
import type { SubmittedPlan } from '../../context/events/monthly_plan';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';

export interface MonthlyPlanState {
  /** The form of one plan; absent until it is first opened. */
  actionable?: FormState;
  submittedPlans: readonly SubmittedPlan[];
  loading: boolean;
  failed: boolean;
  /** The plan whose form is open: null for a new one, nothing while none was chosen, as after a restart. */
  currentCard?: SubmittedPlan | null;
}

const NOTHING_LOADED: MonthlyPlanState = {
  submittedPlans: [],
  loading: false,
  failed: false,
  currentCard: undefined,
};

const Requests = Deferrable(FeatureModel<MonthlyPlanState>);

/** Asks for its definition each time. */
class PlanForm extends FormStateMachine {
  protected override canServe(): boolean {
    return false;
  }
}

/** The plans for whole months: those that the user has submitted, and the form in which one is made or revised. */
export class MonthlyPlan extends Requests {
  protected state = NOTHING_LOADED;
  override readonly searchPath = '/vantro/monthly_plan.php';
  readonly actionable = new PlanForm({
    context: this,
    path: '/vantro/monthly_plan_dsl.php',
    submitPath: '/vantro/monthly_plan_dsl_submit.php',
  });

  async getSubmittedPlans(): Promise<void> {
    this.set({ loading: true, failed: false });
    const answer = await this.index<{ readonly plans?: unknown } | null>();
    if (isDropped(answer)) return;
    const submittedPlans = answer.ok ? recordsIn<SubmittedPlan>(answer.value?.plans) : undefined;
    this.set({ loading: false, failed: !answer.ok, ...(submittedPlans && { submittedPlans }) });
  }

  /** Opens the form for a new plan. */
  init(): Promise<void> {
    return this.open(null, 'plan');
  }

  editPlan(plan: SubmittedPlan): Promise<void> {
    return this.open(plan, plan.id);
  }

  async takeAction(): Promise<void> {
    const { currentCard } = this.state;
    await this.actionable.takeAction({
      data: { purpose: currentCard?.id ?? null },
      success: ({ wasLeft }) => {
        if (wasLeft) this.getSubmittedPlans();
        else this.leaveForm();
      },
    });
  }

  withSubState(form: FormState): void {
    this.set({ actionable: form });
  }

  /** Leaves nothing of one user to the next. The form sees to itself. */
  reset(): void {
    this.dropAnswers();
    this.set(NOTHING_LOADED);
  }

  /** Starts anew, but a plan that the user left while it was being saved is there again, also if that failed. */
  private async open(plan: SubmittedPlan | null, purpose: string): Promise<void> {
    this.set({ currentCard: plan });
    this.actionable.reset();
    await this.actionable.init({
      id: plan?.id,
      options: { purpose },
      reopen: () => this.open(plan, purpose),
    });
  }

  private leaveForm(): void {
    this.set({ currentCard: undefined });
    this.bus.trigger(events.ui.route, '/monthly_plan/index', true);
  }

  private set(changes: Partial<MonthlyPlanState>): void {
    this.update((state) => {
      Object.assign(state, castDraft(changes));
    });
  }
}
