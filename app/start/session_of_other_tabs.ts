import { currentSession } from '../context/session';
import { deviceStorage } from '../lib/storage';

const TOKEN = 'fieldDesk.authenticationToken';

/** In a browser the user can sign out, or somebody else sign in, in another tab. This one then starts anew. */
export function followOtherTabs(): void {
  window.addEventListener('storage', ({ key }) => {
    // No key stands for all of them.
    if (key !== null && key !== TOKEN) return;
    const token = deviceStorage.getItem(TOKEN) || null;
    if (token !== currentSession()?.authenticationToken) location.reload();
  });
}
