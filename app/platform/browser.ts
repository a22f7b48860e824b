const OPENABLE = ['http:', 'https:', 'mailto:', 'tel:', 'sms:'];

/** The address when it is one to which a link may lead, else nothing. Servers send these addresses. */
export function safeAddress(address: unknown): string | undefined {
  if (typeof address !== 'string' || !address.trim()) return undefined;
  try {
    const { protocol, href } = new URL(address, location.href);
    return OPENABLE.includes(protocol) ? href : undefined;
  } catch {
    return undefined;
  }
}

/** Opens an address outside the app: in the system browser, or with the phone's dialer, SMS or mail app. */
export function openInBrowser(address: string | null | undefined): void {
  const safe = safeAddress(address);
  if (!safe) return;
  // Spelt with "=yes" because phones read the features as a list of pairs.
  if (safe.startsWith('http')) window.open(safe, '_system', 'noopener=yes');
  else location.assign(safe);
}
