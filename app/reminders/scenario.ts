import { events } from '../context/events';
import { openBook } from '../customer_details/scenario';
import type { ReminderRow, ReminderTabKey } from '../lib/customers/reminder_records';
import { RemindersListeners } from './listeners';
import { Appointments } from './models/appointments';
import { FollowUps } from './models/follow_ups';
import { ReminderCounts } from './models/reminder_counts';
import { Supports } from './models/supports';

const { reminders } = events;

/** The reminders of a signed-in user, beside the customer book and before the demo server. */
export function openReminders() {
  const { state: _, ...book } = openBook();
  const { bus } = book;
  const tabs = {
    appointments: new Appointments(bus),
    followups: new FollowUps(bus),
    supports: new Supports(bus),
  };
  const counts = new ReminderCounts(bus);
  RemindersListeners(bus, { ...tabs, reminderCountsByGroup: counts });

  const list = (tab: ReminderTabKey) => tabs[tab].getState().expel;
  return {
    ...book,
    list,
    /** What the user has put in on a tab. */
    input: (tab: ReminderTabKey) => tabs[tab].getState().digest,
    counts: () => counts.getState(),
    rows: (tab: ReminderTabKey): readonly ReminderRow[] => list(tab).reminders ?? [],
    /** Does what the page does when it comes to show the tab. */
    show(tab: ReminderTabKey): void {
      if (list(tab).outdated) bus.trigger(reminders[tab].list);
    },
    /** The queries of the lists that were asked for, without the counts. */
    listsAskedFor: () =>
      book
        .sentTo('get_reminder_summary.php')
        .map(({ query }) => query)
        .filter((query) => !query.includes('count')),
    countsAskedFor: () =>
      book
        .sentTo('get_reminder_summary.php')
        .map(({ query }) => query)
        .filter((query) => query.includes('count')),
  };
}
