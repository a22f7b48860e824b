import { NotBuiltYet } from '../../lib/not_built_yet';
import type { PageFunction } from '../../pages';

/** The screens under "/hr/personal_details". */
export const renderPersonalDetails: PageFunction<'hr'> = NotBuiltYet;
