import { Inbox as InboxIcon } from 'lucide-preact';
import { useEffect, useRef } from 'preact/hooks';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import type { InboxState } from '../models/inbox';
import { useFirstLoad } from './first_load';
import { NotificationRow } from './notification_row';

/** The inbox. Whoever comes back to it finds the message that they had opened. */
export function Notifications({ inbox }: { inbox: InboxState }) {
  const { notifications, loading, failed, nextAvailable, current } = inbox;
  const page = useRef<HTMLDivElement>(null);
  useFirstLoad(inbox);
  useEffect(() => {
    const row = page.current?.querySelector('[aria-current]');
    row?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }, [current]);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <div class="fill" ref={page}>
        <RowList
          // What is there already stays as it is when it can't be brought up to date.
          list={{ nextAvailable, loading, failed: failed && notifications.length === 0 }}
          rows={notifications}
          nextPage={events.notifications.loadMore}
          reload={events.notifications.load}
          empty="No Notifications."
          icon={InboxIcon}
        >
          {(notification) => (
            <NotificationRow
              key={notification.not_id}
              notification={notification}
              isCurrent={notification.not_id === current?.not_id}
            />
          )}
        </RowList>
      </div>
    </main>
  );
}
