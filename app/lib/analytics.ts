import { tellPhone } from '../platform/answer';
import { settings } from '../settings';

declare global {
  interface Window {
    /** The phone's analytics tracker. */
    ga?: AnalyticsTracker;
  }
}

interface AnalyticsTracker {
  startTrackerWithId(property: string): void;
  trackEvent(category: string, action: string, label?: string, value?: number): void;
  trackTiming(category: string, milliseconds: number, variable: string, label: string): void;
}

let started = false;

/** Nothing is sent unless the deployment names the property that is to receive it. */
export function track(report: (tracker: AnalyticsTracker) => void): void {
  if (!settings.analyticsProperty) return;
  tellPhone(window.ga, (tracker) => {
    if (!started) tracker.startTrackerWithId(settings.analyticsProperty);
    started = true;
    report(tracker);
  });
}

export function trackEvent(category = '', action = ''): void {
  track((tracker) => tracker.trackEvent(category.toLowerCase(), action.toLowerCase()));
}

/** Reports how long the app server took to answer on a path. What was asked there stays on the phone. */
export function trackTiming(path: string, milliseconds: number): void {
  const category = path.replace(/\?.*/, '').toLowerCase();
  track((tracker) => tracker.trackTiming(category, milliseconds, 'network_latency', 'tallis_server'));
}

/** Reports taps on the elements that carry `data-ga-category`, and on what is inside them. */
export function trackClicks(): void {
  window.addEventListener('click', ({ target }) => {
    const tracked = target instanceof Element ? trackedElement(target) : null;
    if (!tracked) return;
    trackEvent(tracked.getAttribute('data-ga-category') ?? '', tracked.getAttribute('data-ga-action') ?? '');
  });
}

function trackedElement(tapped: Element): Element | null {
  if (tapped.getAttribute('data-ga-category')) return tapped;
  return tapped.parentElement?.closest('[data-ga-category]') ?? null;
}
