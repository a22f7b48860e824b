import { NotBuiltYet } from '../../lib/not_built_yet';
import type { PageFunction } from '../../pages';

/** The screens under "/hr/placements". */
export const renderPlacements: PageFunction<'hr'> = NotBuiltYet;
