/*
 * Picks the icon of a notification from not_type and the type in other_data.
 */
import {
  Accessibility,
  Bell,
  BookOpen,
  Calendar,
  Gift,
  Info,
  type LucideIcon,
  Send,
  User,
  Users,
  Video,
} from 'lucide-preact';
import type { NotificationItem } from '../../push/notification_item';

/** By the type of what a notification is about. */
const ICONS: ReadonlyMap<unknown, LucideIcon> = new Map([
  ['1', Users],
  ['2', Accessibility],
  ['3', Bell],
  ['4', Gift],
  ['5', Video],
  ['6', Info],
  ['8', Calendar],
  ['9', Send],
  ['11', Bell],
  ['12', User],
  ['13', Send],
]);

/**
 * A task is recognised before its type is looked up. Types without an entry, such as '7', give
 * undefined, and the row then draws no icon.
 */
export const iconOf = ({ not_type, other_data }: NotificationItem): LucideIcon | undefined =>
  not_type === 'task_manager' ? BookOpen : ICONS.get(String(other_data?.type));
