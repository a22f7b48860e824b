import { Menu } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useCallback, useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Bar, BarTitle } from '../views/bar';
import { BarIcon } from '../views/bar_icon';
import { closeMenu } from './close_menu';
import { Drawer } from './drawer';
import { renewProfilePicture } from './profile_picture';
import './sidebar.css';

/** What a page says about its bar and its place in the menu. */
export interface SidebarPage {
  /** Key of the menu entry that stands for this page: the route's page when nothing else is said. */
  page?: string;
  title?: string;
  /**
   * What the bar shows in place of the title: a search bar, a title with buttons, a save icon. What opens in it
   * may reach below the bar.
   */
  actionlet?: ComponentChildren;
  /** For screens with a bar of their own. The menu then opens by a swipe only. */
  hidden?: boolean;
  /** The number on the corner of the menu icon; it shows only with `showCount`, and never when it is 0. */
  count?: number | null;
  showCount?: boolean;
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
export function Sidebar(props: Props) {
  const { page, title, actionlet, hidden, count, showCount, auth, unreadNotificationsCount } = props;
  const [open, setOpen] = useState(false);
  const close = useCallback(() => setOpen(false), []);
  useEffect(() => {
    const show = () => setOpen(true);
    BUS.bind(events.ui.showSidebar, show);
    BUS.bind(closeMenu, close);
    BUS.bind(events.ui.profileUpdate, renewProfilePicture);
    return () => {
      BUS.unbind(events.ui.showSidebar, show);
      BUS.unbind(closeMenu, close);
      BUS.unbind(events.ui.profileUpdate, renewProfilePicture);
    };
  }, []);

  const menuIcon = (
    <span class="menu-icon">
      <BarIcon label="Menu" icon={Menu} aria-expanded={open} onClick={() => setOpen(true)} />
      {showCount && Boolean(count) && <Count count={count} page={page} />}
    </span>
  );
  return (
    <>
      {!hidden && <Bar start={menuIcon}>{actionlet ?? <BarTitle>{title}</BarTitle>}</Bar>}
      {open && (
        <Drawer page={page} auth={auth} unreadNotificationsCount={unreadNotificationsCount} onClose={close} />
      )}
    </>
  );
}

/** How long the page's list is. On the page of new leads it counts those that wait for a network, and leads to them. */
function Count({ count, page }: Pick<Props, 'count' | 'page'>) {
  if (page !== 'new_lead') return <span class="badge quiet bar-count">{count}</span>;
  const showLeads = () => BUS.trigger(events.ui.route, '/new_lead/list/index');
  return (
    <button type="button" class="badge bar-count" aria-label={`${count} offline leads`} onClick={showLeads}>
      {count}
    </button>
  );
}
