import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { InboxState } from '../models/inbox';

/** Has the list loaded where nobody else does: on a phone that gets no push messages, and in a browser. */
export function useFirstLoad({ unreadCount, loading }: InboxState): void {
  useEffect(() => {
    if (unreadCount === undefined && !loading) BUS.trigger(events.notifications.load);
  }, []);
}
