import { event } from '../../context/event';

/** Something else than the menu leads on to another page, where an open menu would only be in the way. */
export const closeMenu = event('app::ui::closeMenu(none)');
