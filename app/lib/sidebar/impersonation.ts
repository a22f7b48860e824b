import { deviceStorage } from '../storage';

/** Whether the user acts as another employee. The log-in stores the text "null" when that ends. */
export function isImpersonating(): boolean {
  const token = deviceStorage.getItem('fieldDesk.impersonatedAuthToken');
  return Boolean(token) && token !== 'null';
}
