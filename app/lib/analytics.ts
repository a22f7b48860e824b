/** Reports how long the app server took to answer. */
export function trackTiming(_path: string, _milliseconds: number): void {}
