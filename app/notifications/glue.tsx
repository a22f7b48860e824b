/*
 * Adds either one notification or the whole list to the components given, both from the same
 * inbox; only the list comes with the sidebar.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { NotificationDetail } from './views/notification_detail';
import { Notifications } from './views/notifications';
import { NotificationsHeader } from './views/notifications_header';

export const NotificationsView: PageFunction = (components, props) => {
  const { options, notifications: inbox } = props;
  // With the id as its key, another notification mounts a fresh detail.
  if (options.notId) {
    return [...components, <NotificationDetail key={options.notId} notId={options.notId} inbox={inbox} />];
  }
  return [
    ...withSidebar(components, props, { actionlet: <NotificationsHeader /> }),
    <Notifications key="notifications" inbox={inbox} />,
  ];
};
