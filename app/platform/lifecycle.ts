/** Runs once the phone's services have loaded, before or after the page is ready; in a plain browser never. */
export function onDeviceReady(handler: () => void): void {
  document.addEventListener('deviceready', handler);
}

const ready = new Promise<void>((resolve) => onDeviceReady(resolve));
/** A phone that hasn't loaded its services by then has failed to, and nobody waits for it any longer. */
const patience = new Promise<void>((resolve) => setTimeout(resolve, 5000));

/** Done when the phone has loaded all its services; in a plain browser, which has none, at once. */
export async function servicesLoaded(): Promise<void> {
  const isPhone = Boolean(window.device || window.cordova);
  if (isPhone) await Promise.race([ready, patience]);
}

/** The user left the app. iOS has a name of its own for it, and may report both. */
export function onPause(handler: () => void): void {
  document.addEventListener('pause', handler);
  document.addEventListener('resign', handler);
}

/** The user came back to the app; iOS as above. */
export function onResume(handler: () => void): void {
  document.addEventListener('resume', handler);
  document.addEventListener('active', handler);
}

/**
 * The device is back online. Only the web view's own event counts: phones repeat it on the document, and what
 * was kept while offline must not be sent twice.
 */
export function onOnline(handler: () => void): void {
  window.addEventListener('online', handler);
}
