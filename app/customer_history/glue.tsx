/*
 * Adds to the components gathered so far the one view that the route's purpose asks for. Each
 * match returns a new array, so the list passed in is not changed, and a purpose not named here
 * hands that list back as it is.
 */
import type { PageFunction } from '../page_function';
import { ActivityDetail } from './views/activity_detail';
import { CustomerChats } from './views/customer_chats';
import { CustomerTickets } from './views/customer_tickets';
import { SupportHistoryActivities } from './views/support_history_activities';

export const CustomerHistoryView: PageFunction<'customerHistory'> = (components, props) => {
  const { options, customerHistory } = props;
  const { support, activities, chat } = customerHistory;
  switch (options.purpose) {
    case 'support_history':
      return [...components, <CustomerTickets key="tickets" support={support} />];
    case 'activities':
      return [...components, <SupportHistoryActivities key="activities" activities={activities} />];
    // Reads the same activities state as the list of activities, which also holds the selected
    // one.
    case 'detail':
      return [...components, <ActivityDetail key="detail" activities={activities} options={options} />];
    case 'chat_history':
      return [...components, <CustomerChats key="chats" chat={chat} />];
    default:
      return components;
  }
};
