import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ReminderTabKey } from '../../lib/customers/reminder_records';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { ReminderTabState } from '../models/reminder_state';
import { NoReminder } from './no_reminder';
import { ReminderCustomerDetail } from './reminder_customer_detail';
import { ReminderDetail } from './reminder_detail';
import { addressOf } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  routingOpts: RouteOptions;
  state: ReminderTabState;
  masterStore: MasterLists;
}

/** The screen about a single reminder that the route asks for. */
export function ReminderScreen({ tab, routingOpts, state: { expel, digest }, masterStore }: Props) {
  const { action, purpose } = routingOpts;
  const { reminderSummary: reminder, detail, openedFor } = expel;
  const bypass = events.reminders[tab].bypass_to_take_action;
  if (reminder && action === 'show') {
    return <ReminderCustomerDetail tab={tab} reminder={reminder} detail={detail} routingOpts={routingOpts} />;
  }
  if (reminder && action === 'detail') return <ReminderDetail tab={tab} reminder={reminder} />;
  if (reminder && action === 'action') {
    return (
      <CustomerForm
        key="action"
        customer={reminder}
        form={digest.actionable}
        openedFor={openedFor.action}
        bypass={bypass}
        open={() => BUS.trigger(events.reminders[tab].init_take_action, reminder.id ?? '')}
        eventRoot={events.reminders[tab]}
        masterStore={masterStore}
      />
    );
  }
  if (reminder && action === 'new' && tab === 'supports') {
    return (
      <CustomerForm
        key="new"
        customer={reminder}
        form={digest.createNewActionable}
        openedFor={openedFor.new}
        bypass={bypass}
        open={() => BUS.trigger(events.reminders.supports.new.init_take_action, reminder.cust_id)}
        eventRoot={events.reminders.supports.new}
        masterStore={masterStore}
      />
    );
  }
  return <NoReminder listAddress={addressOf(tab, 'index', purpose === 'plan')} />;
}
