/*
 * Puts a bar with the customer's name above the details, and wires both to the events of the
 * reminder's tab. The bar's action starts the form and then goes to its page, while the body gets
 * a `load` that asks for this reminder's details.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Detail } from '../../lib/customers/detail_groups';
import type { Reminder, ReminderTabKey } from '../../lib/customers/reminder_records';
import { DetailBody } from '../../lib/customers/views/detail_body';
import { SubViewHeader } from '../../lib/customers/views/sub_view_header';
import type { RouteOptions } from '../../routes';
import { addressOf } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  reminder: Reminder;
  detail: Detail;
  routingOpts: RouteOptions;
}

/** What is known of a reminder's customer, and the way to take action on the reminder. */
export function ReminderCustomerDetail({ tab, reminder, detail, routingOpts }: Props) {
  // The event is renamed because `detail` is already the prop that holds the data.
  const { init_take_action, customer_details, detail: loadDetail } = events.reminders[tab];
  const takeAction = () => {
    // A reminder without an id sends an empty text.
    BUS.trigger(init_take_action, reminder.id ?? '');
    BUS.trigger(events.ui.route, addressOf(tab, 'action'));
  };
  return (
    <>
      <SubViewHeader customerName={reminder.cust_name} takeAction={takeAction} category={tab} />
      <DetailBody
        detail={detail}
        load={() => BUS.trigger(loadDetail, reminder.id ?? '', reminder)}
        viewMore={customer_details}
        custId={reminder.cust_id}
        routingOpts={routingOpts}
      />
    </>
  );
}
