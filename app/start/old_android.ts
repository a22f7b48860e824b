/*
 * Reads the Android version from the user agent and raises an alert on the bus if it is below
 * 4.4.4.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';

const OLDEST_SOUND_VERSION = [4, 4, 4];

/** Tells users of a very old Android that parts of the app will not work there. */
export function warnOfOldAndroid(bus: EventBus, userAgent = navigator.userAgent): void {
  const version = /android (\d+(?:\.\d)*)/i.exec(userAgent)?.[1]?.split('.').map(Number);
  if (!version || !isBelow(version, OLDEST_SOUND_VERSION)) return;
  bus.trigger(
    events.ui.alert,
    'Some features of this app(like file uploads and camera) will not work with this version of Android Kitkat, as its very old. Please upgrade your OS to enjoy a better app experience.',
    'Warning',
  );
}

/**
 * The first part that differs decides, and a missing part counts as 0: [4, 4] differs at the
 * third, 0 < 4, so it is below, while [10] is not, as 10 > 4.
 */
function isBelow(version: number[], limit: number[]): boolean {
  for (const [index, part] of limit.entries()) {
    const own = version[index] ?? 0;
    if (own !== part) return own < part;
  }
  return false;
}
