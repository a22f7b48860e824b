import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import type { NotificationItem } from '../../push/notification_item';
import { NotificationList, updateNotificationStatus } from '../../push/notification_list';

const PAGE_SIZE = 20;
/** Every page is asked for with these, of which the empty dates go along. */
const EVERYTHING = { searchTerm: '', fromDate: '', toDate: '', flagged: false };

export interface InboxState {
  readonly notifications: readonly NotificationItem[];
  readonly loading: boolean;
  /** The first page didn't come when it was last asked for. */
  readonly failed: boolean;
  /** Whether the list goes on after what is loaded. */
  readonly nextAvailable: boolean;
  /** Absent until the first load. */
  readonly unreadCount?: number;
  /** The one that was opened last, or the first after a refresh. A new message can push it off the list. */
  readonly current?: NotificationItem;
}

const EMPTY: InboxState = { notifications: [], loading: false, failed: false, nextAvailable: false };

/** The user's notifications. */
export class Inbox extends FeatureModel<InboxState> {
  protected state = EMPTY;
  private list = new NotificationList({ size: PAGE_SIZE });
  /**
   * What was read here lately, and whether the service has taken note of it. An answer to a question that was asked
   * before that still calls it unread.
   */
  private readonly marks = new Map<number, 'sending' | 'sent'>();

  /** Loads the first page anew. */
  async load(showFirst = false): Promise<void> {
    const { list } = this;
    this.startLoading();
    const answer = await list.fetch(EVERYTHING);
    if (isDropped(answer) || this.list !== list) return;
    if (!answer.ok) console.warn('Notification service request failed');
    this.update((state) => {
      state.loading = false;
      state.failed = !answer.ok;
      if (!answer.ok) return;
      const listed = recordsIn<NotificationItem>(answer.value);
      state.notifications = this.withMarks(listed);
      state.nextAvailable = !list.isLastPage();
      state.unreadCount = Math.max(
        0,
        list.unreadCount() - listed.filter((item) => this.isMissed(item)).length,
      );
      if (showFirst) state.current = state.notifications[0];
    });
  }

  async loadMore(): Promise<void> {
    if (this.state.loading) return;
    const { list } = this;
    this.startLoading();
    const answer = await list.fetchNext(EVERYTHING);
    if (isDropped(answer) || this.list !== list) return;
    this.update((state) => {
      state.loading = false;
      if (!answer.ok) return;
      // New messages push others on to the next page.
      const held = new Set(state.notifications.map(({ not_id }) => not_id));
      const listed = recordsIn<NotificationItem>(answer.value).filter(({ not_id }) => !held.has(not_id));
      state.notifications.push(...this.withMarks(listed));
      state.nextAvailable = !list.isLastPage();
    });
    if (!answer.ok) this.reportFailure();
  }

  /** Takes the notification as the current one, which the user has read by that. */
  async markRead(notId: number): Promise<void> {
    const { list } = this;
    const wasRead = this.state.notifications.find(({ not_id }) => not_id === notId)?.read ?? true;
    this.update((state) => {
      const opened = state.notifications.find(({ not_id }) => not_id === notId);
      if (!opened) return;
      if (!wasRead && state.unreadCount) state.unreadCount--;
      opened.read = true;
      state.current = opened;
    });
    if (wasRead) return;
    this.marks.set(notId, 'sending');
    const answer = await updateNotificationStatus({ notId, status: 'READ' });
    this.marks.set(notId, 'sent');
    if (!answer.ok && this.list === list) this.reportFailure();
  }

  /** Read here, while the answer doesn't know it yet. */
  private isMissed({ not_id, read }: NotificationItem): boolean {
    return !read && this.marks.has(not_id);
  }

  private withMarks(listed: readonly NotificationItem[]): NotificationItem[] {
    return listed.map((item) => (this.isMissed(item) ? { ...item, read: true } : item));
  }

  private startLoading(): void {
    for (const [notId, mark] of this.marks) if (mark === 'sent') this.marks.delete(notId);
    this.set({ loading: true });
  }

  private reportFailure(): void {
    this.bus.trigger(events.ui.alert, 'Unable to connect to notification service!!', 'Error');
  }
}
