import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Reminder, ReminderTabKey } from '../../lib/customers/reminder_records';
import type { NotificationItem, NotificationSubject } from '../../push/notification_item';
import { readRecord } from './read_record';

/** The tab of a reminder, by the type of its notifications. */
const notificationType: ReadonlyMap<unknown, ReminderTabKey> = new Map([
  ['1', 'followups'],
  ['2', 'supports'],
  ['3', 'appointments'],
]);
const VIDEO = '5';

/** Leads to what the notification is about, or to its own page. */
export function openNotification({ not_id, other_data }: NotificationItem): void {
  BUS.trigger(events.notifications.toggleReadStatus, not_id);
  const subject = other_data ?? {};
  const type = String(subject.type);
  const tab = notificationType.get(type);
  if (tab) {
    BUS.trigger(events.reminders[tab].bypass_to_take_action, reminderOf(subject));
    BUS.trigger(events.ui.route, `/reminders/${tab}/detail`);
  } else if (type === VIDEO) {
    const { entity_id, notification_id } = subject;
    BUS.trigger(events.videos.prepareVideo, entity_id ?? '');
    BUS.trigger(events.ui.route, `/videos/${encodeURIComponent(notification_id || not_id)}`);
  } else {
    BUS.trigger(events.ui.route, `/notifications/${encodeURIComponent(not_id)}`);
  }
}

/** The reminder that came with its notification. Action on it leads back to the inbox. */
const reminderOf = (subject: NotificationSubject) =>
  ({
    ...subject,
    id: subject.entity_id,
    cust_name: subject.title,
    customer_contacts: readRecord(subject.customer_contacts),
    form_elements: readRecord(subject.form_elements),
    wayBack: { origin: '/notifications' },
  }) as Reminder;
