/*
 * Connects the events of the plan to the three parts of the model: tasks for the plan ahead,
 * submitted for the activities, and taskAction for the form of a slot. Each listener passes its
 * arguments on and decides little itself. The model has to be built before this is called, as its
 * parts are taken from it at once.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { leaveTextBox } from '../lib/leave_text_box';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { TomorrowPlan } from './models/tomorrow_plan';

const { tomorrowPlan } = events;

export function TomorrowPlanListeners(bus: EventBus, model: TomorrowPlan): void {
  const { tasks, submitted, taskAction } = model;
  const { actionable: form } = taskAction;
  bus.bind(tomorrowPlan.init, () => tasks.init());
  bus.bind(tomorrowPlan.jointActivities, () => tasks.jointActivities());
  bus.bind(tomorrowPlan.getPendingReminders, (date, kind) => tasks.getPendingReminders(date, kind));
  // Just 'submitted_plan' reaches the activities; any other purpose, null included, moves the day
  // of the plan.
  bus.bind(tomorrowPlan.dateSelection, (purpose, date) =>
    (purpose === 'submitted_plan' ? submitted : tasks).updatePlanDate(date),
  );
  bus.bind(tomorrowPlan.viewPlan, () => submitted.init());
  // Both parts hold a day of their own, so each has to hear that the date has changed.
  for (const plan of [tasks, submitted]) bus.bind(events.models.day_changed, () => plan.beginDay());

  bus.bind(tomorrowPlan.planTask, (task, purpose) => taskAction.updateCurrentTask(task, purpose));
  bus.bind(tomorrowPlan.updateReminder, (row, purpose) => taskAction.updateReminder(row, purpose));
  bus.bind(tomorrowPlan.updateType, (kind) => taskAction.updateReminderType(kind));
  bus.bind(tomorrowPlan.updateSelectedPlannedTask, (slot, purpose) =>
    taskAction.updateSelectedSlot(slot, purpose),
  );
  bus.bind(tomorrowPlan.takeUp, (planned) => taskAction.takeUp(planned));
  bus.bind(tomorrowPlan.initTakeAction, () => taskAction.init());
  FormListeners(bus, tomorrowPlan, form);
  // A box keeps what is typed, even if it was refused, for as long as it has the focus.
  bus.bind(tomorrowPlan.autoSave, (fieldId, value) => {
    // This compares with what the form made of the value, so it belongs after FormListeners. If 15
    // is typed and the field still holds 12, the two differ and the box is left.
    if (form.getField(fieldId)?.value !== value) leaveTextBox();
  });
  bus.bind(tomorrowPlan.addTask, () => taskAction.onSubmit());
  bus.bind(tomorrowPlan.removeTask, (slot, purpose) => taskAction.removeSlot(slot, purpose));

  const { nextAction } = tomorrowPlan;
  bus.bind(nextAction.initTakeAction, (entry, status, purpose) =>
    submitted.initTakeNextAction(entry, status, purpose),
  );
  FormListeners(bus, nextAction, submitted.actionable);
  bus.bind(nextAction.takeAction, () => submitted.onSubmit());
  // Unlike the other nextAction events, this one goes to taskAction and not to submitted.
  bus.bind(nextAction.confirmationAction, (slot, status) => taskAction.confirmationAction(slot, status));
}
