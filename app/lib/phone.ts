import { device } from '../platform/device';
import { hasDialer } from '../platform/dialer';
import { apiContext } from '../settings';
import { deviceStorage, readFlag } from './storage';

export { isMobile } from '../platform/device';
export { isOnline as checkConnection } from '../platform/network';

/** Whether calls go through the maker's cloud service; else the phone's own dialer places them. */
export function isCloudCallAllowed(): boolean {
  if (apiContext.includes('localhost')) return true;
  return device()?.platform === 'Android' && hasDialer() && readFlag(deviceStorage, 'allow_cloud_call');
}
