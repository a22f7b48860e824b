import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { UserAuthorization } from '../../lib/user_authorization';
import { HUB_TILES } from '../models/hub_tiles';
import './hub.css';

/** The tiles that lead to all that the user may see of HR. */
export const HRCards = () => (
  <main class="page cards" {...useMenuSwipe()}>
    <ul class="hub">
      {HUB_TILES.filter(({ id }) => UserAuthorization.authorized(id, 'read')).map(
        ({ id, label, src, route }) => (
          <li key={id}>
            <button
              type="button"
              class="hub-tile"
              data-ga-category="HR"
              data-ga-action={label}
              onClick={() => BUS.trigger(events.ui.route, route)}
            >
              <img class="hub-picture" src={src} alt="" />
              {label}
            </button>
          </li>
        ),
      )}
    </ul>
  </main>
);
