const NO_NETWORK = 'none';

/** True unless the phone says that it has no network. */
export function isOnline(): boolean {
  try {
    return navigator.connection?.type !== NO_NETWORK;
  } catch {
    return false;
  }
}
