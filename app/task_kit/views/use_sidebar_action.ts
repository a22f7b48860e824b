import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';

/** Keeps whether a view's side menu is shown, and has the page drawn again when that changes. */
export function useSidebarAction() {
  const [sidebarShown, setSidebarShown] = useState(false);
  const sidebarAction = (_tap: Event | undefined, shown: boolean) => {
    setSidebarShown(shown);
    BUS.trigger(events.models.changed);
  };
  return { sidebarShown, sidebarAction };
}
