/*
 * Picks the screen for a single reminder by the route's action: two actions show what is known of
 * it, the others that are handled open a form. Both forms are the same component, given different
 * parts of the state and different events. Wherever there is no reminder to work on, one shared
 * fallback with the address of the list takes the screen's place.
 */
import type { ComponentChild } from 'preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ReminderTabKey } from '../../lib/customers/reminder_records';
import { CustomerForm } from '../../lib/customers/views/customer_form';
import { isDone } from '../../lib/state_machine/done_forms';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import { aboutReminder, type ReminderTabState } from '../models/reminder_state';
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
export function ReminderScreen(props: Props) {
  const { tab, routingOpts, state, masterStore } = props;
  const { action, purpose } = routingOpts;
  const { bypass_to_take_action, init_take_action } = events.reminders[tab];
  // Built once for all branches. With the purpose 'plan' it leads to the list under
  // '/tomorrow_reminders', otherwise to the one under '/reminders'.
  const nothing = <NoReminder listAddress={addressOf(tab, 'index', purpose === 'plan')} />;
  if (action === 'show' || action === 'detail') return <AboutReminder {...props} nothing={nothing} />;
  if (action === 'action') {
    // The keys 'action' and 'new' keep the two forms apart: without them, a change from one to the
    // other would reuse the mounted component and its local state.
    return (
      <CustomerForm
        key="action"
        form={state.digest.actionable}
        open={(reminder) => {
          // The whole reminder goes out first, since the event that follows carries nothing but
          // its id. A missing id is sent as ''.
          BUS.trigger(bypass_to_take_action, reminder);
          BUS.trigger(init_take_action, reminder.id ?? '');
        }}
        nothing={nothing}
        eventRoot={events.reminders[tab]}
        masterStore={masterStore}
      />
    );
  }
  // On the other tabs 'new' falls through to the fallback at the end.
  if (action === 'new' && tab === 'supports') {
    return (
      <CustomerForm
        key="new"
        form={state.digest.createNewActionable}
        open={(customer) => {
          BUS.trigger(bypass_to_take_action, customer);
          // A new support starts from a customer, so `cust_id` is sent here where the form above
          // sends the id of a reminder.
          BUS.trigger(events.reminders.supports.new.init_take_action, customer.cust_id);
        }}
        nothing={nothing}
        eventRoot={events.reminders.supports.new}
        masterStore={masterStore}
      />
    );
  }
  return nothing;
}

/** The screens that show what is known of the reminder in hand. */
function AboutReminder({ tab, routingOpts, state, nothing }: Props & { nothing: ComponentChild }) {
  const { reminderSummary, detail } = state.expel;
  // Decides twice below: which event brings a record back, and which of the two views draws it.
  const isNotified = routingOpts.action === 'detail';
  const about = aboutReminder(tab, reminderSummary);
  // The callback sends an earlier record out again by the event that fits the screen: as it is for
  // 'detail', together with its id for 'show'.
  const reminder = useRecordOfPage({ subject: reminderSummary, about }, (before) => {
    if (isNotified) BUS.trigger(events.reminders[tab].bypass_to_take_action, before);
    else BUS.trigger(events.reminders[tab].detail, before.id ?? '', before);
  });
  // A reminder that is done gives way to the fallback even while its record is still in hand.
  if (!reminder || isDone(about)) return nothing;
  if (isNotified) return <ReminderDetail tab={tab} reminder={reminder} />;
  return <ReminderCustomerDetail tab={tab} reminder={reminder} detail={detail} routingOpts={routingOpts} />;
}
