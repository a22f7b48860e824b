import { Bell, Headset, type LucideIcon, Users } from 'lucide-preact';
import type { Reminder, ReminderTabKey } from '../../lib/customers/reminder_records';
import { decodeHTMLEntity, withDefault } from '../../lib/values';

interface TabKind {
  label: string;
  /** One of its reminders, by name. */
  title: string;
  icon: LucideIcon;
  due: (reminder: Reminder) => string | null | undefined;
  /** The lines under the customer's name, the first in capitals. */
  lines: (reminder: Reminder) => (string | null | undefined)[];
}

/** In the order in which they stand side by side. */
export const TABS: readonly ReminderTabKey[] = ['appointments', 'followups', 'supports'];

const dated: Pick<TabKind, 'due' | 'lines'> = {
  due: ({ datetime }) => datetime,
  lines: (reminder) => [
    reminder.action,
    withDefault(reminder.cust_location),
    decodeHTMLEntity(reminder.description),
  ],
};

/** In what the tabs differ. */
export const TAB_KINDS: Readonly<Record<ReminderTabKey, TabKind>> = {
  appointments: { label: 'Appointments', title: 'Appointment', icon: Bell, ...dated },
  followups: { label: 'Follow ups', title: 'Followup', icon: Users, ...dated },
  supports: {
    label: 'Supports',
    title: 'Support',
    icon: Headset,
    due: ({ schedule_date }) => schedule_date,
    lines: ({ id, complaint_type, complaint_status, cust_location }) => [
      complaint_type,
      complaint_status,
      withDefault(cust_location),
      `SUPPORT ID: ${id}`,
    ],
  },
};

/** The address of a list, or of what opens over or after it. Plan mode has addresses of its own. */
export const addressOf = (tab: ReminderTabKey, screen: string, planning = false): string =>
  `/${planning ? 'tomorrow_reminders' : 'reminders'}/${tab}/${screen}`;
