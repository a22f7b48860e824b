/*
 * Adds a side menu after a screen's own components. It draws nothing until showSidebar comes over
 * the bus, and goes again when the drawer calls onClose.
 */
import type { ComponentChild } from 'preact';
import { useCallback, useEffect, useState } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { Drawer } from '../../sidebar/drawer';
import type { SidebarSource } from '../../sidebar/with_sidebar';

/** Puts the side menu behind screens that have a bar of their own. It opens by a swipe. */
export const withSwipedMenu = (
  components: readonly ComponentChild[],
  props: SidebarSource,
): ComponentChild[] => [...components, <SwipedMenu key="swiped-menu" {...props} />];

function SwipedMenu({ page, authInfo, notifications }: SidebarSource) {
  const [open, setOpen] = useState(false);
  const close = useCallback(() => setOpen(false), []);
  useEffect(() => {
    const show = () => setOpen(true);
    BUS.bind(events.ui.showSidebar, show);
    // Takes the very function that was bound, so that no listener outlives the component.
    return () => BUS.unbind(events.ui.showSidebar, show);
  }, []);
  // The hooks stand above this return because they must run in the same order at every drawing,
  // open or not.
  if (!open) return null;
  return (
    <Drawer
      page={page}
      auth={authInfo}
      unreadNotificationsCount={notifications.unreadCount}
      onClose={close}
    />
  );
}
