/*
 * Draws one booked appointment as a row whose button leads to the form for acting on it. The type
 * of the record picks a label, an icon and a reminders tab from one table. A click passes the
 * record to the events of that tab and then changes the route, so the row keeps no state of its
 * own.
 */
import { Bell, type LucideIcon, Users } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AppointmentRow } from '../../lib/customers/appointment_reader';
import { formattedDate } from '../../lib/dates';
import { withDefault } from '../../lib/values';

interface Kind {
  label: string;
  icon: LucideIcon;
  /** The list of reminders that its form belongs to. */
  tab: 'appointments' | 'followups';
}

const KINDS: Readonly<Record<string, Kind>> = {
  appointment: { label: 'Appointment', icon: Bell, tab: 'appointments' },
  followup: { label: 'Follow up', icon: Users, tab: 'followups' },
};

/** One thing that is booked, and the way to take action on it. There is none for a type that is not known. */
export const ExistingAppointment = memo(({ appointment }: { appointment: AppointmentRow }) => {
  const { type, cust_name, appointment_name, app_date, app_time, location } = appointment;
  // Undefined for a type that is not in the table. The row then falls back to the bell and the raw
  // type as its label, and its button is disabled.
  const kind = KINDS[type];
  const Icon = kind?.icon ?? Bell;
  return (
    <li class="row">
      <span class="row-icon">
        <Icon />
      </span>
      <button
        type="button"
        class="row-text"
        data-ga-category="appointment_list"
        data-ga-action="detail"
        disabled={!kind}
        onClick={() => kind && takeAction(kind, appointment)}
      >
        <span class="row-split">
          <span class="row-title caps">{cust_name}</span>
          <time class="row-date">{formattedDate(app_date ?? null)}</time>
        </span>
        <span class="row-split">
          <span class="row-line">
            {kind?.label ?? type} - {appointment_name}
          </span>
          <time class="row-date">{app_time}</time>
        </span>
        <span class="row-line">{withDefault(location)}</span>
      </button>
    </li>
  );
});

function takeAction({ tab }: Kind, appointment: AppointmentRow): void {
  const { cust_id, cust_name, id, lead_status, prospect_status, form_elements } = appointment;
  const { bypass_to_take_action, init_take_action } = events.reminders[tab];
  const reminder = { cust_id, cust_name, id, lead_status, prospect_status, form_elements };
  // The record goes first, since the next event carries only an id, with an empty string in place
  // of a missing one. The route comes last; for a follow up it is /reminders/followups/action.
  BUS.trigger(bypass_to_take_action, reminder);
  BUS.trigger(init_take_action, id ?? '');
  BUS.trigger(events.ui.route, `/reminders/${tab}/action`);
}
