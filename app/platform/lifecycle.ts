/** Runs once the phone's services have loaded, before or after the page is ready; in a plain browser never. */
export function onDeviceReady(handler: () => void): void {
  document.addEventListener('deviceready', handler);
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
