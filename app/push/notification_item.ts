/** A notification as the notification service keeps it. */
export interface NotificationItem {
  readonly not_id: number;
  /** "task_manager" for those about tasks. */
  readonly not_type?: string | null;
  readonly title?: string | null;
  /** Markup, with its own characters escaped; so is the body. */
  readonly description?: string | null;
  /** The full text of those that have a longer one. */
  readonly body?: string | null;
  readonly datetime?: string | null;
  readonly read?: boolean;
  readonly other_data?: NotificationSubject | null;
}

/** What a notification is about. One about a reminder holds the reminder itself. */
export interface NotificationSubject {
  readonly type?: string | null;
  readonly entity_id?: string | null;
  readonly entity_name?: string | null;
  readonly notification_id?: string | null;
  readonly link?: string | null;
  readonly task_id?: string | number | null;
  /** The customer's name, of a reminder. */
  readonly title?: string | null;
  /** These are JSON texts. */
  readonly extra_data?: string | null;
  readonly customer_contacts?: string | null;
  readonly form_elements?: string | null;
  readonly [other: string]: unknown;
}
