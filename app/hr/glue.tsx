import { NotBuiltYet } from '../lib/not_built_yet';
import type { PageFunction } from '../pages';
import { renderBookingsPage } from './bookings/glue';
import { renderPersonalDetails } from './personal_details/glue';
import { renderPlacements } from './placements/glue';

export const HRView: PageFunction<'hr'> = (components, props) => {
  switch (props.options.action) {
    case 'bookings':
      return renderBookingsPage(components, props);
    case 'personal_details':
      return renderPersonalDetails(components, props);
    case 'placements':
      return renderPlacements(components, props);
    default:
      return NotBuiltYet(components, props);
  }
};
