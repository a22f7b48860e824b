import type { DeviceInformation } from './bridge';

/** What the phone tells about itself; a plain browser tells nothing. */
export const device = (): DeviceInformation | undefined => window.device;
