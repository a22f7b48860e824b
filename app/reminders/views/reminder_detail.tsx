/*
 * Shows one reminder with its description and the customer's contacts, and offers a menu to act on
 * it where that is allowed. Choosing the menu item hands the reminder to its tab's form and then
 * moves to the form's page.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Reminder, ReminderTabKey } from '../../lib/customers/reminder_records';
import { UserAuthorization } from '../../lib/user_authorization';
import { decodeHTMLEntity } from '../../lib/values';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { CustomerContactMoreDetails } from '../../lib/views/customer_contact_more_details';
import { MenuItem, PopupMenu } from '../../lib/views/popup_menu';
import { TakeAction } from '../../lib/views/take_action';
import { addressOf, TAB_KINDS } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  reminder: Reminder;
}

/** A reminder on a page of its own, as a notification tells of it. */
export function ReminderDetail({ tab, reminder }: Props) {
  // Both must hold: the reminder itself allows an action, and the user may write on this tab. A
  // missing `can_take_action` counts as no, and then the whole menu is left out.
  const mayTakeAction = Boolean(reminder.can_take_action) && UserAuthorization.authorized(tab, 'write');
  return (
    <>
      <Bar start={<BackIcon />}>
        <BarTitle>{TAB_KINDS[tab].title}</BarTitle>
        {mayTakeAction && (
          <PopupMenu>
            <MenuItem icon={TakeAction} onClick={() => takeAction(tab, reminder)}>
              Take Action
            </MenuItem>
          </PopupMenu>
        )}
      </Bar>
      <main class="page cards">
        <section class="card">
          <h2 class="card-head">{reminder.cust_name}</h2>
          <div class="card-body">
            <p class="as-written">{decodeHTMLEntity(reminder.description)}</p>
            <CustomerContactMoreDetails
              customerContacts={reminder.customer_contacts}
              custId={reminder.cust_id}
            />
          </div>
        </section>
      </main>
    </>
  );
}

/**
 * The order matters: the form gets the reminder, then the id to start with, and only then does the
 * route change. So the page is not asked for before its form has been started.
 */
function takeAction(tab: ReminderTabKey, reminder: Reminder): void {
  const { bypass_to_take_action, init_take_action } = events.reminders[tab];
  BUS.trigger(bypass_to_take_action, reminder);
  BUS.trigger(init_take_action, reminder.id ?? '');
  BUS.trigger(events.ui.route, addressOf(tab, 'action'));
}
