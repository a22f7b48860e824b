/*
 * Passes events and errors on to the analytics tracker, with errors taking the same path as
 * events.
 */
import { track } from '../../lib/analytics';
import { device } from '../../platform/device';

interface AnalyticsEvent {
  category: string;
  eventAction: string;
  eventLabel?: string;
  eventValue?: number;
}

/** Reports events as they are named, and errors, to the app's analytics. */
export const AnalyticsManager = {
  trackEvent({ category, eventAction, eventLabel, eventValue }: AnalyticsEvent): void {
    track((tracker) => tracker.trackEvent(category, eventAction, eventLabel, eventValue));
    const model = device()?.model;
    // An installation is followed by a second event that names the device's model, if that is
    // known.
    if (category === 'Installation' && eventAction === 'installed' && model) {
      track((tracker) => tracker.trackEvent('Device', model));
    }
  },

  reportErrorToGoogle(message: string, statusCode = 0): void {
    AnalyticsManager.trackEvent({
      category: statusCode > 0 ? `error/${statusCode}` : 'error',
      eventAction: message,
    });
  },
};
