import { Menu } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { Bar, BarTitle } from '../views/bar';
import { BarIcon } from '../views/bar_icon';

/** What a page says about its bar and its place in the menu. */
export interface SidebarPage {
  /** Key of the menu row that stands for this page: the route's page when nothing else is said. */
  page?: string;
  title?: string;
  /** What the bar shows in place of the title: a search bar, a title with buttons, a save icon. */
  actionlet?: ComponentChildren;
  /** For screens with a bar of their own: the side menu stays alive, but nothing of it is drawn. */
  hidden?: boolean;
  /** The number on the corner of the menu icon; it shows only with `showCount`, and never when it is 0. */
  count?: number | null;
  showCount?: boolean;
  /** Lets what opens in the actionlet reach below the bar. */
  overFlowVisible?: boolean;
}

/** What the drawer shows of the signed-in user. */
export interface SidebarUser {
  /** The name of the employee that the user acts as. */
  readonly impersonatedUser?: string | null;
  /** The text "true" for an administrator. */
  readonly isUserAdmin?: string | false | null;
}

interface Props extends SidebarPage {
  page: string;
  auth: SidebarUser;
  unreadNotificationsCount?: number | null;
}

/** The bar across the top of a page, and the menu behind it. */
export function Sidebar({ title, actionlet, hidden }: Props) {
  if (hidden) return null;
  return <Bar start={<BarIcon label="Menu" icon={Menu} />}>{actionlet ?? <BarTitle>{title}</BarTitle>}</Bar>;
}
