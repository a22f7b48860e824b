import { failed, type Outcome, SUPERSEDED, succeeded } from '../lib/outcome';
import { queryString } from '../lib/query_string';
import type { NotificationItem } from './notification_item';
import { askAsUser } from './service';

interface Filter {
  searchTerm?: string | null;
  /** Both dates go together; an empty one leaves its side open. */
  fromDate?: string | null;
  toDate?: string | null;
  flagged?: boolean;
}

interface NotificationPage {
  content?: NotificationItem[];
  last?: boolean;
  unread_count?: number;
}

/** The user's notifications, page by page. */
export class NotificationList {
  private page: number;
  private readonly size: number;
  private lastResponse: Omit<NotificationPage, 'content'> = {};
  private newest = {};
  /** How many first pages are on their way. */
  private reloading = 0;

  constructor({ page = 0, size = 10 } = {}) {
    this.page = page;
    this.size = size;
  }

  async fetch({ page = 0, size = this.size, ...filter }: Filter & { page?: number; size?: number } = {}) {
    this.reloading++;
    const answer = await this.load(page, size, filter);
    this.reloading--;
    return answer;
  }

  /**
   * The page after the last one that arrived, so that a failed page is asked for again. While the list is loaded
   * anew nobody knows yet what follows, so nothing is asked.
   */
  async fetchNext(filter: Filter = {}): Promise<Outcome<NotificationItem[]>> {
    if (this.reloading > 0) return failed(SUPERSEDED);
    return this.load(this.page + 1, this.size, filter);
  }

  isLastPage(): boolean {
    return this.lastResponse.last ?? false;
  }

  unreadCount(): number {
    return this.lastResponse.unread_count ?? 0;
  }

  private async load(page: number, size: number, filter: Filter): Promise<Outcome<NotificationItem[]>> {
    const question = {};
    this.newest = question;
    const answer = await askAsUser<NotificationPage>(
      `?${queryString({ page, size, ...parametersOf(filter) })}`,
    );
    if (this.newest !== question) return failed(SUPERSEDED);
    if (!answer.ok) return answer;
    const { content, ...rest } = answer.value ?? {};
    if (!Array.isArray(content)) return failed('No list of notifications', { status: 200 });
    this.page = page;
    this.lastResponse = rest;
    return succeeded(content);
  }
}

function parametersOf({ searchTerm, fromDate, toDate, flagged }: Filter) {
  const hasDates = typeof fromDate === 'string' && typeof toDate === 'string';
  return {
    ...(searchTerm?.trim() ? { search_text: searchTerm } : {}),
    ...(hasDates ? { from_date: fromDate, to_date: toDate } : {}),
    ...(flagged ? { only_flagged: true } : {}),
  };
}

type Status = { flagged: boolean } | { status: string };

/** Marks a notification, for instance as read. */
export async function updateNotificationStatus({
  notId,
  ...status
}: { notId: number | null } & Status): Promise<Outcome<unknown>> {
  if (notId === null) return failed('Notification ID not available');
  return askAsUser(`/${encodeURIComponent(notId)}`, { method: 'PUT', json: status });
}
