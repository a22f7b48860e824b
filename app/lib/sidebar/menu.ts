/*
 * Turns the menu tables into the rows to show: it drops the entries that the user may not open,
 * adds the visit counts, keeps the names that hold the search text and sorts what is left. An
 * entry is decided by a single right written as `feature:access` or, where that is null, by a
 * condition kept under its page key.
 */
import type { LucideIcon } from 'lucide-preact';
import { apiContext, settings } from '../../settings';
import { UserAuthorization } from '../user_authorization';
import { isImpersonating } from './impersonation';
import { HR_MENU, MENU, type MenuEntry } from './menu_table';
import type { SidebarUser } from './sidebar';
import { visitCounter } from './visit_counts';

export interface MenuRow {
  readonly page: string;
  readonly target: string;
  readonly text: string;
  readonly icon: LucideIcon;
}

/** The entries that the user may open and that hold the search text, the most visited first. */
export function menuRows(user: SidebarUser, search: string): MenuRow[] {
  const sought = search.toLowerCase();
  const visits = visitCounter();
  return [...MENU, ...(sought ? HR_MENU : [])]
    .filter((entry) => isOffered(entry, user))
    .map(([page, target, , text, icon]) => ({ page, target, text, icon, visits: visits(page) }))
    .filter(({ text }) => text.toLowerCase().includes(sought))
    .sort((one, other) => other.visits - one.visits || byCharacters(one.text, other.text));
}

function isOffered([page, , right]: MenuEntry, user: SidebarUser): boolean {
  // A page with neither a right nor a condition is not offered.
  if (right === null) return CONDITIONS[page]?.(user) ?? false;
  const [feature = '', access = ''] = right.split(':');
  return UserAuthorization.authorized(feature, access);
}

/** When the entries are offered that no single right decides about. */
const CONDITIONS: Record<string, (user: SidebarUser) => boolean> = {
  logout: () => apiContext === settings.testServer || apiContext.includes('localhost'),
  switch_user: ({ isUserAdmin }) =>
    isImpersonating() || (isUserAdmin === 'true' && UserAuthorization.authorized('switch_user', 'read')),
};

/**
 * Compares character codes, whatever the phone's language, so capitals go before small letters:
 * "HR" comes before "Help".
 */
const byCharacters = (one: string, other: string) => (one < other ? -1 : Number(one > other));
