/*
 * Title bar of the inbox; its icon triggers the load event with true as argument.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { TitleActionBar } from '../../lib/views/title_action_bar';

export const NotificationsHeader = () => (
  <TitleActionBar
    title="Notifications"
    iconAction={() => BUS.trigger(events.notifications.load, true)}
    analyticsCategory="notifications"
  />
);
