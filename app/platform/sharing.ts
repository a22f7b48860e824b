import { tellPhone } from './answer';
import { openInBrowser } from './browser';

/** Opens the phone's share sheet with nothing but a link; a browser without one offers to mail it. */
export function shareLink(link: string): void {
  const sheet = window.plugins?.socialsharing;
  if (sheet) tellPhone(sheet, (phone) => phone.share(null, null, null, link));
  else if (navigator.share) navigator.share({ url: link }).catch(() => {});
  else openInBrowser(`mailto:?body=${encodeURIComponent(link)}`);
}
