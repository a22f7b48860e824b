import { useMemo } from 'preact/hooks';
import { openInBrowser } from '../../platform/browser';
import { harmless } from '../harmless_markup';
import { safeAddress } from '../safe_link';
import { classes } from './classes';
import './rich_text.css';

const TAG = /<[a-z]/i;

/** Shows the server's formatted text. One without any format was typed by somebody, and keeps its lines. */
export function RichText({ markup }: { markup: string | null | undefined }) {
  const safe = useMemo(() => ({ __html: shownMarkup(markup ?? '') }), [markup]);
  const isTyped = !TAG.test(markup ?? '');
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: only the links in it are tapped
    <div
      class={classes('rich', isTyped && 'as-written')}
      onClick={openLinkOutside}
      dangerouslySetInnerHTML={safe}
    />
  );
}

/** Opens the tapped link, if it was one, in the system browser. The app stays where it is. */
export function openLinkOutside(event: MouseEvent): void {
  const link = event.target instanceof Element ? event.target.closest('a[href]') : null;
  if (!link) return;
  event.preventDefault();
  openInBrowser(link.getAttribute('href'));
}

function shownMarkup(markup: string): string {
  // Most texts have no tag, and so nothing to be cleaned of.
  if (!String(markup).includes('<')) return markup;
  const text = harmless(markup);
  for (const link of text.querySelectorAll('[href]')) openOutside(link);
  // Without a description a screen reader would read out the picture's address.
  for (const picture of text.querySelectorAll('img')) picture.alt ||= '';
  const page = text.ownerDocument.createElement('div');
  page.append(text);
  return page.innerHTML;
}

/** A link leaves the app alone, and never leads to anything but the web, a mail, a call or a message. */
function openOutside(link: Element): void {
  if (!safeAddress(link.getAttribute('href'))) {
    link.removeAttribute('href');
    return;
  }
  link.setAttribute('target', '_blank');
  link.setAttribute('rel', 'noopener noreferrer');
}
