import { events } from '../../context/events';
import { formattedDate } from '../../lib/dates';
import { isSameId } from '../../lib/forms/choices';
import { Required } from '../../lib/forms/validators';
import type { EditableForm } from '../../lib/state_machine/editable_form';
import type { FormRules } from '../../lib/state_machine/form_options';
import { isEmpty } from '../../lib/values';
import { pageInView } from '../../mixins/page_in_view';
import type { DayPlan } from './day_plan';
import { momentOf, slotAtStart, slotBeforeEnd } from './overlap';
import type { DayPlanState, Slot } from './plan_records';

const START = 'start_time';
const DURATION = 'duration';

const timesOf = ({ start_time, end_time }: Slot) =>
  [start_time, end_time].map((time) => formattedDate(time, 'hh:mm a'));

/** Keeps the slot that is planned in a form apart from the others of its day. */
export class SlotRules implements FormRules {
  private readonly isPageOpen = pageInView();
  /** What the end is reckoned from: the time of day that stood there last, even if it was refused. */
  private start: unknown;

  constructor(
    private readonly form: EditableForm,
    private readonly plan: DayPlan<DayPlanState>,
    /** The slot that is changed, if there is one. */
    private readonly own: Slot | null,
  ) {}

  settle(): void {
    this.start = this.valueOf(START) || this.start;
  }

  accept(fieldId: string, value: unknown): unknown {
    if (fieldId !== START && fieldId !== DURATION) return value;
    if (fieldId === START && !isEmpty(value)) this.start = value;
    const conflict = this.conflictWith(fieldId, value);
    // A box reports what was typed even when the user has gone back, and wants to hear no more of it.
    if (conflict && this.isPageOpen()) this.tell(conflict);
    this.explain(fieldId, conflict);
    return conflict ? null : value;
  }

  private conflictWith(fieldId: string, value: unknown): Slot | undefined {
    // An empty box that is merely left changes nothing.
    if (isEmpty(value) && (fieldId === START || isEmpty(this.valueOf(DURATION)))) return undefined;
    const others = this.plan.getState().slots.filter(({ id }) => !isSameId(id, this.own?.id));
    const start = momentOf(this.plan.day, isEmpty(this.start) ? null : String(this.start));
    return fieldId === START ? slotAtStart(others, start) : slotBeforeEnd(others, start, Number(value) || 0);
  }

  private tell(slot: Slot): void {
    const [from, to] = timesOf(slot);
    const message = `${slot.task_name} is already planned from ${from} to ${to}. Kindly choose some other free time and plan!`;
    this.form.bus.trigger(events.ui.alert, message, 'Conflict');
  }

  /** Has a box that was emptied say why, and not only that it is required, until it is filled in again. */
  private explain(fieldId: string, conflict?: Slot): void {
    const field = this.form.getField(fieldId);
    const place = field?.validators.findIndex(({ kind }) => kind === 'Required') ?? -1;
    if (place < 0) return;
    const reason = conflict && `Taken: ${conflict.task_name}, ${timesOf(conflict).join(' - ')}`;
    field?.replaceCheck(place, reason ? Required(reason) : undefined);
  }

  private valueOf(fieldId: string): unknown {
    return this.form.getField(fieldId)?.value;
  }
}
