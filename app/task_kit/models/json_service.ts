import type { RequestOptions } from '../../lib/request';

export const AS_JSON = { accept: 'application/json', 'content-type': 'application/json' };

/**
 * How the task server wants to be asked. It knows the user by the cookie that signing on to the connected services
 * has set.
 */
export const asJson = (options: RequestOptions): RequestOptions => ({
  ...options,
  headers: { ...AS_JSON, ...options.headers },
  credentials: 'include',
});
