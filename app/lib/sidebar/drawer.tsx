/*
 * Draws the open menu: who is signed in, a choice of account, a search box and the rows that match
 * it. The rows are worked out anew at each render from the user's rights, the stored visit counts
 * and the search text, which is the one piece of state held here. A tap on a row comes back
 * through one shared handler that closes the menu, leads on and counts the visit. The sidebar
 * mounts the drawer only while it is open, so closing it also drops the search text.
 */
import { Search } from 'lucide-preact';
import { useCallback, useState } from 'preact/hooks';
import { useSwipeable } from 'react-swipeable';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { openInBrowser } from '../../platform/browser';
import { deviceStorage } from '../storage';
import { UserAuthorization } from '../user_authorization';
import { Layer } from '../views/layer';
import { Loader } from '../views/loader';
import { RetryNote } from '../views/retry_note';
import { AccountSelect, DrawerHead } from './drawer_head';
import { DrawerItem } from './drawer_item';
import { menuRows } from './menu';
import { CHAT_BOT, LOGOUT } from './menu_table';
import type { SidebarUser } from './sidebar';
import { countVisit } from './visit_counts';
import './drawer.css';
import '../views/search_box.css';

interface Props {
  /**
   * Compared with the page key of each row to mark the one the user is on.
   */
  page: string;
  auth: SidebarUser;
  unreadNotificationsCount?: number | null;
  onClose: () => void;
}

/** The menu, which slides in over the page. */
export function Drawer({ page, auth, unreadNotificationsCount, onClose }: Props) {
  const [search, setSearch] = useState('');
  const swipes = useSwipeable({ onSwipedLeft: onClose });
  const rows = menuRows(auth, search);

  // Stays the same function for as long as `onClose` does, so typing in the search box doesn't
  // render those memoized rows again that remain in the list.
  const open = useCallback(
    (visited: string, target: string) => {
      // Logging out returns early: the menu is not closed from here, and the tap is not counted as
      // a visit.
      if (target === LOGOUT) return BUS.trigger(events.login.logout);
      onClose();
      if (target === CHAT_BOT) openInBrowser(deviceStorage.getItem('chatbot_url'));
      else BUS.trigger(events.ui.route, target);
      // Not waited for, since counting may start an upload and the page should open regardless.
      countVisit(visited);
    },
    [onClose],
  );
  const changePicture = () => {
    onClose();
    BUS.trigger(events.ui.route, '/profile/image_upload');
  };

  return (
    <Layer label="Menu" onClose={onClose}>
      <div {...swipes}>
        {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape does the same */}
        <div class="shade" onClick={onClose} />
        <nav class="drawer" aria-label="Menu">
          <DrawerHead impersonatedUser={auth.impersonatedUser} onPicture={changePicture} />
          <div class="drawer-tools">
            <AccountSelect />
            <label class="bar-search">
              <Search />
              <input
                class="bar-search-input"
                placeholder="Search Menu"
                aria-label="Search Menu"
                value={search}
                onInput={({ currentTarget }) => setSearch(currentTarget.value)}
              />
            </label>
          </div>
          {UserAuthorization.switching && <Loader />}
          {UserAuthorization.missing && (
            <RetryNote
              message="The menu has not been loaded. Check the network and try again."
              retry={() => BUS.trigger(events.master.loadMissing)}
            />
          )}
          {rows.length === 0 ? (
            !UserAuthorization.missing && <p class="blank">No matches found!</p>
          ) : (
            <ul class="drawer-list">
              {rows.map((row) => (
                <DrawerItem
                  key={row.target}
                  {...row}
                  active={row.page === page}
                  count={row.page === 'notifications' ? unreadNotificationsCount : undefined}
                  onOpen={open}
                />
              ))}
            </ul>
          )}
        </nav>
      </div>
    </Layer>
  );
}
