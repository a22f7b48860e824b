import { gotoUrl } from '../../../routes';

/** For a page that was opened by its address, so that nothing has been chosen for it. */
export const WayToCards = () => (
  <button type="button" class="button quiet" onClick={gotoUrl('/hr/bookings', true)}>
    Show the bookings
  </button>
);
