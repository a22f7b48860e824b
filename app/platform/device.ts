import type { DeviceInformation } from './bridge';

/** What the phone tells about itself; a plain browser tells nothing. */
export const device = (): DeviceInformation | undefined => window.device;

export const isMobile = (): boolean =>
  /iPhone|iPod|iPad|Android|BlackBerry|IEMobile/.test(navigator.userAgent);
export const isIos = (): boolean => /ipad|iphone|ipod/i.test(navigator.userAgent);
export const isAndroid = (): boolean => /android/i.test(navigator.userAgent);
