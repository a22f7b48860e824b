/*
 * Draws one notification of the inbox as a list row, with icon, title, time and a shortened plain
 * text. A tap hands the notification to openNotification, which marks it read and picks the route.
 */
import { memo } from 'preact/compat';
import { formattedDate } from '../../lib/dates';
import { plainText } from '../../lib/plain_text';
import { classes } from '../../lib/views/classes';
import type { NotificationItem } from '../../push/notification_item';
import { iconOf } from './icons';
import { openNotification } from './open_notification';

interface Props {
  notification: NotificationItem;
  isCurrent: boolean;
}

/**
 * memo compares props shallowly, so a notification changed in place would not redraw; a changed
 * one has to arrive as a new object.
 */
export const NotificationRow = memo(({ notification, isCurrent }: Props) => {
  const { title, description, datetime, read } = notification;
  const Icon = iconOf(notification);
  // aria-current is left off rather than set to false, because Notifications scrolls to the first
  // element that has the attribute, whatever its value.
  return (
    <li class={classes('row', !read && 'unread')} aria-current={isCurrent || undefined}>
      <span class="row-icon" {...(!read && { role: 'img', 'aria-label': 'Unread' })}>
        {Icon && <Icon />}
      </span>
      <button
        type="button"
        class="row-text"
        data-ga-category="notifications"
        data-ga-action="detail"
        onClick={() => openNotification(notification)}
      >
        <span class="row-split">
          <span class="row-title">{title}</span>
          <time class="row-date">{formattedDate(datetime, 'DD/MM HH:mm')}</time>
        </span>
        <span class="row-line two">{plainText(description)}</span>
      </button>
    </li>
  );
});
