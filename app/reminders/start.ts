/*
 * Builds the counts and the three tab models on one bus, hands them all to the listeners, and
 * gives the caller a single function to read them. Each `getState` call asks all four models anew,
 * so the answer is current.
 */
import type { EventBus } from '../context/bus';
import { RemindersListeners } from './listeners';
import { Appointments } from './models/appointments';
import { FollowUps } from './models/follow_ups';
import { ReminderCounts } from './models/reminder_counts';
import { Supports } from './models/supports';

export function start(bus: EventBus) {
  const counts = new ReminderCounts(bus);
  const appointments = new Appointments(bus);
  const followups = new FollowUps(bus);
  const supports = new Supports(bus);
  RemindersListeners(bus, { appointments, followups, supports, reminderCountsByGroup: counts });
  return {
    getState: () => ({
      counts: counts.getState(),
      appointments: appointments.getState(),
      followups: followups.getState(),
      supports: supports.getState(),
    }),
  };
}
