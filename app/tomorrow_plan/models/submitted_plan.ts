import { castDraft } from 'immer';
import { events } from '../../context/events';
import { NEXT_ACTION_PATHS } from '../../lib/customers/next_action_form';
import type { Query } from '../../lib/query_string';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';
import { router } from '../../routes';
import { DayPlan } from './day_plan';
import { type DayPlanState, NO_PLAN, type PlannedReminder, type Slot } from './plan_records';

export interface SubmittedPlanState extends DayPlanState {
  /** The form about what became of a slot or a reminder; absent until it is first opened. */
  actionable?: FormState<EntryInHand>;
}

/** What the form is about. */
interface EntryInHand {
  /** The slot, or the reminder within a slot. */
  readonly entry: Slot | PlannedReminder;
  readonly status: string;
  readonly purpose?: 'group';
}

const PURPOSE = 'tomorrow_plan';

const backToPlan = () => router.back(1, '/tomorrow_plan/submitted_plan');

/** The plan that is being worked through, as a rule today's, and the form that records what became of it. */
export class SubmittedPlan extends DayPlan<SubmittedPlanState> {
  protected state: SubmittedPlanState = NO_PLAN;
  override readonly searchPath = '/vantro/tomorrow_plan_menu.php?purpose=history';
  readonly actionable = new FormStateMachine<EntryInHand>({
    ...NEXT_ACTION_PATHS,
    context: this,
    keeps: 'forVisit',
  });

  /** Opens the form for a slot, or with the purpose "group" for a reminder within one. */
  initTakeNextAction(entry: Slot | PlannedReminder, status: string, purpose?: 'group'): Promise<void> {
    const subject = { entry, status, purpose };
    return this.actionable.init({
      subject,
      options: { task_status: status, ...idsOf(subject), purpose: PURPOSE },
      failure: backToPlan,
    });
  }

  async onSubmit(): Promise<void> {
    const { subject } = this.actionable;
    if (!subject) return;
    await this.actionable.takeAction({
      data: { ...idsOf(subject), purpose: PURPOSE },
      success: ({ wasLeft }) => {
        this.bus.trigger(events.tomorrowPlan.viewPlan);
        if (!wasLeft) backToPlan();
      },
    });
  }

  withSubState(form: FormState<EntryInHand>): void {
    this.update((state) => {
      Object.assign(state, { actionable: castDraft(form) });
    });
  }

  protected question(date: string | null): Query {
    return { date };
  }
}

/** How the server knows what the form is about. */
function idsOf({ entry, purpose }: EntryInHand): Query {
  if (purpose === 'group' && 'rem_id' in entry) return { rem_id: entry.rem_id, rem_type: entry.rem_type };
  return { plan_id: 'id' in entry ? entry.id : null };
}
