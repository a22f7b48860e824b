import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { Planned } from '../../context/events/tomorrow_plan';
import { FeatureModel } from '../../context/feature_model';
import type { ReminderRow } from '../../lib/customers/reminder_records';
import type { Query } from '../../lib/query_string';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { FormState } from '../../lib/state_machine/types';
import { pageInView } from '../../mixins/page_in_view';
import { router } from '../../routes';
import type { PlannableTask, Slot } from './plan_records';
import { SlotRequests } from './slot_requests';
import { SlotRules } from './slot_rules';
import type { SubmittedPlan } from './submitted_plan';
import type { Tasks } from './tasks';

interface TaskActionState extends Planned {
  /** The form in which a slot is planned; absent until it is first opened. */
  actionable?: FormState;
  /** A slot is being removed or marked as done, or the day of a new one is being asked for. */
  loading: boolean;
}

type Subject = Omit<Planned, 'purpose'>;

const NO_SUBJECT: Subject = { taskDetails: null, selectedReminder: null, selectedSlot: null };

const HOME = '/tomorrow_plan/home';

/** The form in which a slot of a plan is made or changed. */
export class TaskAction extends FeatureModel<TaskActionState> {
  protected state: TaskActionState = { ...NO_SUBJECT, purpose: null, loading: false };
  readonly actionable = new FormStateMachine({
    path: '/vantro/task_plan_dsl.php',
    submitPath: '/vantro/task_plan_submit.php',
    context: this,
    keeps: 'forVisit',
    rules: (form) => (this.keepsApart ? new SlotRules(form, this.plan, this.state.selectedSlot) : {}),
  });
  private readonly requests = new SlotRequests(this.bus, (loading) => this.set({ loading }));
  private reminderType: string | null = null;

  constructor(
    bus: EventBus,
    private readonly tasks: Tasks,
    private readonly submitted: SubmittedPlan,
  ) {
    super(bus);
  }

  updateCurrentTask(task: PlannableTask, purpose: string | null = null): void {
    this.choose({ taskDetails: task }, purpose);
  }

  updateReminder(reminder: ReminderRow, purpose: string | null = null): void {
    this.choose({ selectedReminder: reminder }, purpose);
  }

  updateSelectedSlot(slot: Slot | null, purpose: string | null = null): void {
    this.choose({ selectedSlot: slot }, purpose);
  }

  takeUp({ day, purpose, ...planned }: Planned & { readonly day: string | null }): void {
    this.choose(planned, purpose);
    if (day && day !== this.plan.day) this.plan.updatePlanDate(day);
  }

  updateReminderType(type: string | null = null): void {
    this.reminderType = type;
  }

  async init(): Promise<void> {
    const { state } = this;
    const isPageOpen = pageInView();
    const goBack = () => router.back(1, HOME);
    // After a restart, or overnight, it isn't known yet for which day something new is planned.
    if (!state.selectedSlot && !this.plan.isDayKnown) {
      this.actionable.close();
      this.set({ loading: true });
      await this.plan.init();
      this.set({ loading: false });
      if (!this.isAbout(state) || !isPageOpen()) return;
      if (this.plan.getState().failed) return goBack();
    }
    await this.actionable.init({
      options: { plan_date: this.plan.day, ...this.subject, purpose: this.purpose },
      failure: goBack,
    });
  }

  onSubmit(): Promise<void> {
    const { state, purpose, plan } = this;
    return this.actionable.takeAction({
      data: { ...this.subject, ...(purpose === 'add_to_plan' && { request_type: purpose }) },
      success: ({ wasLeft }) => {
        this.resetData(state, wasLeft);
        if (wasLeft) plan.init();
        else this.bus.trigger(events.ui.route, HOME, true);
      },
    });
  }

  removeSlot(slot: Slot, purpose?: 'joint_activity'): Promise<void> {
    return this.requests.remove(slot, purpose);
  }

  confirmationAction(slot: Slot, status: string): Promise<void> {
    return this.requests.confirm(slot, status);
  }

  withSubState(form: FormState): void {
    this.set({ actionable: form });
  }

  private get purpose(): string | null {
    return this.state.purpose;
  }

  private get plan(): Tasks | SubmittedPlan {
    return this.purpose === 'today' ? this.submitted : this.tasks;
  }

  /** Colleagues' requests may meet other slots. */
  private get keepsApart(): boolean {
    return this.purpose !== 'add_to_plan' && this.purpose !== 'joint_activity';
  }

  /** How the server knows what the form is about. */
  private get subject(): Query {
    const { selectedReminder, selectedSlot, taskDetails } = this.state;
    if (selectedReminder) return { rem_id: selectedReminder.id, type: this.reminderType };
    if (selectedSlot) return { plan_id: selectedSlot.id };
    return { task_id: taskDetails?.id };
  }

  /** Has the reminder lists load without what is planned now. Another subject may have been chosen since. */
  private resetData(saved: Subject, wasLeft: boolean): void {
    if (this.isAbout(saved)) {
      this.reminderType = null;
      this.set(NO_SUBJECT);
    }
    const { appointments, followups, supports, updateDateFilter } = events.reminders;
    // The lists were opened for the day of the plan, and show all days again once they are left.
    if (saved.selectedReminder && !wasLeft) this.bus.trigger(updateDateFilter, null, 'plan');
    for (const { list } of [appointments, followups, supports]) this.bus.trigger(list);
  }

  private isAbout(subject: Subject): boolean {
    const keys = Object.keys(NO_SUBJECT) as (keyof Subject)[];
    return keys.every((key) => this.state[key] === subject[key]);
  }

  /** What was put in for one subject never stands under another. */
  private choose(chosen: Partial<Subject>, purpose: string | null): void {
    const subject = { ...NO_SUBJECT, ...chosen };
    if (purpose === this.purpose && this.isAbout(subject)) return;
    this.set({ ...subject, purpose });
    this.actionable.close();
  }
}
