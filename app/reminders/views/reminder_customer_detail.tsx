import { SquarePen } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { Loader } from '../../lib/views/loader';
import type { RouteOptions } from '../../routes';
import type { Reminder, ReminderTabKey, ReminderTabState } from '../models/reminder_state';
import { addressOf } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  reminder: Reminder;
  detail: ReminderTabState['expel']['detail'];
  routingOpts: RouteOptions;
}

/** What is known of a reminder's customer, and the way to take action on the reminder. */
export function ReminderCustomerDetail({ tab, reminder, detail }: Props) {
  const takeAction = () => {
    BUS.trigger(events.reminders[tab].init_take_action, reminder.id ?? '');
    BUS.trigger(events.ui.route, addressOf(tab, 'action'));
  };
  return (
    <>
      <Bar start={<BackIcon />}>
        <BarTitle>{reminder.cust_name}</BarTitle>
        <BarIcon
          label="Take Action"
          icon={SquarePen}
          data-ga-category={tab}
          data-ga-action="initTakeAction"
          onClick={takeAction}
        />
      </Bar>
      <main class="page cards">{detail.data?.length} groups</main>
      {detail.loading && <Loader />}
    </>
  );
}
