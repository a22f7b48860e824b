import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { type NotificationItem, NotificationList } from '../../push/notification_list';

const PAGE_SIZE = 20;

interface InboxState {
  readonly notifications: readonly NotificationItem[];
  readonly loading: boolean;
  /** Whether the list goes on after what is loaded. */
  readonly nextAvailable: boolean;
  /** Absent until the first load. */
  readonly unreadCount?: number;
}

const EMPTY: InboxState = { notifications: [], loading: false, nextAvailable: false };

/** The user's notifications. */
export class Inbox extends FeatureModel<InboxState> {
  protected state = EMPTY;
  private list = new NotificationList({ size: PAGE_SIZE });

  /** Loads the first page anew. */
  async load(): Promise<void> {
    const { list } = this;
    this.update((state) => {
      state.loading = true;
    });
    const answer = await list.fetch({
      size: PAGE_SIZE,
      searchTerm: '',
      fromDate: '',
      toDate: '',
      flagged: false,
    });
    if (isDropped(answer) || this.list !== list) return;
    if (!answer.ok) console.warn('Notification service request failed');
    this.update((state) => {
      state.loading = false;
      if (!answer.ok) return;
      state.notifications = [...answer.value];
      state.nextAvailable = !list.isLastPage();
      state.unreadCount = list.unreadCount();
    });
  }

  /** Drops what belongs to a user who has signed out, an answer still on its way included. */
  forget(): void {
    this.list = new NotificationList({ size: PAGE_SIZE });
    this.replace(EMPTY);
  }
}
