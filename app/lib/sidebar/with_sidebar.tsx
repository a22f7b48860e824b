import type { ComponentChild } from 'preact';
import { Sidebar, type SidebarPage, type SidebarUser } from './sidebar';

/** The part of the page's props that the side menu reads. */
export interface SidebarSource {
  page: string;
  authInfo: SidebarUser;
  notifications: { readonly unreadCount?: number | null };
}

/** Tells the side menu from the other parts of a page. */
export const SIDEBAR = 'sidebar';

/**
 * Puts the side menu in front of a page's screens. Every page function that has a menu begins with it, for
 * instance `[...withSidebar(components, props, { title: 'Videos' }), <Videos key="videos" />]`. All pages share
 * one side menu, so that its open drawer and search survive a change of page.
 */
export const withSidebar = (
  components: readonly ComponentChild[],
  { page, authInfo, notifications }: SidebarSource,
  bar: SidebarPage,
): ComponentChild[] => [
  ...components,
  <Sidebar
    key={SIDEBAR}
    page={page}
    {...bar}
    auth={authInfo}
    unreadNotificationsCount={notifications.unreadCount}
  />,
];
