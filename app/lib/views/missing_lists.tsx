import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { UserAuthorization } from '../user_authorization';

const load = () => BUS.trigger(events.master.loadMissing);

/** Stands where the user needs the master lists. When they did not come, it has them asked for again, and says so. */
export function MissingLists() {
  useEffect(load, []);
  if (!UserAuthorization.missing) return null;
  return (
    <div class="note pending" role="alert">
      The menu and the choices in forms have not been loaded. Check the network and try again.
      <button type="button" class="button quiet small" onClick={load}>
        Try again
      </button>
    </div>
  );
}
