import { castDraft } from 'immer';
import { events } from '../../context/events';
import { NEXT_ACTION_PATHS } from '../../lib/customers/next_action_form';
import type { Query } from '../../lib/query_string';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';
import type { Saved } from '../../mixins/write';
import { router } from '../../routes';
import { DayPlan } from './day_plan';
import { type DayPlanState, NO_PLAN, type PlannedReminder, type Slot } from './plan_records';

export interface SubmittedPlanState extends DayPlanState {
  /** The form about what became of a slot or a reminder; absent until it is first opened. */
  actionable?: FormState;
  /** The slot, or the reminder within a slot, that the form is about. */
  currentActivityEntry: Slot | PlannedReminder | null;
}

const NOTHING_LOADED: SubmittedPlanState = { ...NO_PLAN, currentActivityEntry: null };

const PURPOSE = 'tomorrow_plan';

const backToPlan = () => router.back(1, '/tomorrow_plan/submitted_plan');

/** The plan that is being worked through, as a rule today's, and the form that records what became of it. */
export class SubmittedPlan extends DayPlan<SubmittedPlanState> {
  protected state = NOTHING_LOADED;
  override readonly searchPath = '/vantro/tomorrow_plan_menu.php?purpose=history';
  readonly actionable = new FormStateMachine({ ...NEXT_ACTION_PATHS, context: this, noCache: true });
  /** How the server knows what the form is about. */
  private subject: Query = {};

  /** Opens the form for a slot, or with the purpose "group" for a reminder within one. */
  initTakeNextAction(entry: Slot | PlannedReminder, status: string, purpose?: 'group'): Promise<void> {
    this.set({ currentActivityEntry: entry });
    this.subject = subjectOf(entry, purpose);
    return this.actionable.init({
      options: { task_status: status, ...this.subject, purpose: PURPOSE },
      reopen: () => this.initTakeNextAction(entry, status, purpose),
      failure: () => {
        // Should the history lead there again, there is nothing to be filled in.
        this.set({ currentActivityEntry: null });
        backToPlan();
      },
    });
  }

  onSubmit(): Promise<void> {
    const { currentActivityEntry: entry } = this.state;
    return this.actionable.takeAction({
      data: { ...this.subject, purpose: PURPOSE },
      success: (saved) => this.onSuccess(entry, saved),
    });
  }

  withSubState(form: FormState): void {
    this.update((state) => {
      Object.assign(state, { actionable: castDraft(form) });
    });
  }

  protected question(date: string | null): Query {
    return { date };
  }

  private onSuccess(entry: SubmittedPlanState['currentActivityEntry'], { wasLeft }: Saved): void {
    this.bus.trigger(events.tomorrowPlan.viewPlan);
    if (this.state.currentActivityEntry === entry) this.set({ currentActivityEntry: null });
    if (!wasLeft) backToPlan();
  }
}

function subjectOf(entry: Slot | PlannedReminder, purpose?: 'group'): Query {
  if (purpose === 'group' && 'rem_id' in entry) return { rem_id: entry.rem_id, rem_type: entry.rem_type };
  return { plan_id: 'id' in entry ? entry.id : null };
}
