/*
 * Holds the employees' routes and the check for the right to change them.
 */
import { UserAuthorization } from '../../lib/user_authorization';

export const INDEX = '/partners/employees/index';
export const EDIT = '/partners/employees/edit';

/** Others see who there is. */
export const mayChangeEmployees = (): boolean => UserAuthorization.authorized('partners_employees', 'write');
