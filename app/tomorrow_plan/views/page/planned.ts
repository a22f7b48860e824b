import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { useRecordOfPage } from '../../../lib/views/use_record_of_page';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';

/** Gives what the page is about, with its day. A form about it says so besides. */
export const usePlanned = (details: TomorrowPlanState, about?: string) =>
  useRecordOfPage({ subject: plannedIn(details), about }, (before) =>
    BUS.trigger(events.tomorrowPlan.takeUp, before),
  );

function plannedIn({ form, tasks, activity }: TomorrowPlanState) {
  const { taskDetails, selectedReminder, selectedSlot, purpose } = form;
  if (!taskDetails && !selectedReminder && !selectedSlot) return null;
  const { planDate: day } = purpose === 'today' ? activity : tasks;
  return { taskDetails, selectedReminder, selectedSlot, purpose, day };
}
