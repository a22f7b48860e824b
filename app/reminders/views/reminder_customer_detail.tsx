import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Detail } from '../../customer_details/models/detail_groups';
import { GroupContainer } from '../../customer_details/views/group_container';
import { SubViewHeader } from '../../customer_details/views/sub_view_header';
import { Loader } from '../../lib/views/loader';
import type { RouteOptions } from '../../routes';
import type { Reminder, ReminderTabKey } from '../models/reminder_state';
import { addressOf } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  reminder: Reminder;
  detail: Detail;
  routingOpts: RouteOptions;
}

/** What is known of a reminder's customer, and the way to take action on the reminder. */
export function ReminderCustomerDetail({ tab, reminder, detail, routingOpts }: Props) {
  const { init_take_action, customer_details } = events.reminders[tab];
  const takeAction = () => {
    BUS.trigger(init_take_action, reminder.id ?? '');
    BUS.trigger(events.ui.route, addressOf(tab, 'action'));
  };
  return (
    <>
      <SubViewHeader customerName={reminder.cust_name} takeAction={takeAction} category={tab} />
      <main class="page cards">
        {detail.data && (
          <GroupContainer
            groups={detail.data}
            viewMore={customer_details}
            custId={reminder.cust_id}
            routingOpts={routingOpts}
          />
        )}
      </main>
      {detail.loading && <Loader />}
    </>
  );
}
