import { gotoUrl } from '../../../routes';

/** For a page that was opened by its address, so that no drive has been chosen for it. */
export const WayToDrives = () => (
  <button type="button" class="button quiet" onClick={gotoUrl('/hr/placements', true)}>
    Choose a drive
  </button>
);
