import { Bell } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Loader } from '../../lib/views/loader';
import { NoRecord } from '../../lib/views/no_record';
import { RetryNote } from '../../lib/views/retry_note';
import type { NotificationItem } from '../../push/notification_item';
import type { InboxState } from '../models/inbox';
import { pageOf } from './detail_pages';
import { useFirstLoad } from './first_load';
import { NotificationDetailHeader } from './notification_page';

interface Props {
  /** As it stands in the address. */
  notId: string;
  inbox: InboxState;
}

/** The page of the notification in the address, or why there is none. */
export function NotificationDetail({ notId, inbox }: Props) {
  const { notifications, current, loading, failed, unreadCount } = inbox;
  useFirstLoad(inbox);
  const isWanted = ({ not_id }: NotificationItem) => Number(not_id) === Number.parseInt(notId, 10);
  // What is being read stays, though a new message may have pushed it off the list.
  const notification = notifications.find(isWanted) ?? (current && isWanted(current) ? current : undefined);
  if (notification) return <Opened notification={notification} />;
  if (unreadCount !== undefined) {
    return <NoRecord title="Notification" icon={Bell} missing="notification" listAddress="/notifications" />;
  }
  return (
    <>
      <NotificationDetailHeader title="Notification" />
      <main class="page">
        {loading && <Loader />}
        {failed && !loading && <RetryNote retry={() => BUS.trigger(events.notifications.load)} />}
      </main>
    </>
  );
}

function Opened({ notification }: { notification: NotificationItem }) {
  const { not_id } = notification;
  // An address leads here past the list.
  useEffect(() => BUS.trigger(events.notifications.toggleReadStatus, not_id), [not_id]);
  const Page = pageOf(notification);
  return <Page notification={notification} />;
}
