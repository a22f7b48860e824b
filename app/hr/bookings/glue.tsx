import { NotBuiltYet } from '../../lib/not_built_yet';
import type { PageFunction } from '../../pages';

/** The screens under "/hr/bookings". */
export const renderBookingsPage: PageFunction<'hr'> = NotBuiltYet;
