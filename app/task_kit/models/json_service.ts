import type { RequestOptions } from '../../lib/request';

/**
 * How the task server wants to be asked. It knows the user by the cookie that signing on to the connected services
 * has set.
 */
export const asJson = (options: RequestOptions): RequestOptions => ({
  ...options,
  headers: { 'content-type': 'application/json', accept: 'application/json', ...options.headers },
  credentials: 'include',
});
