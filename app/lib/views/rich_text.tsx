import DOMPurify from 'dompurify';
import { useMemo } from 'preact/hooks';
import { openInBrowser } from '../../platform/browser';
import { safeAddress } from '../safe_link';
import './views.css';

/** Shows the server's formatted text: the one place where markup from outside gets into the page. */
export function RichText({ markup }: { markup: string | null | undefined }) {
  const safe = useMemo(() => ({ __html: harmless(markup ?? '') }), [markup]);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: only the links in it are tapped
    <div class="rich" onClick={openLinkOutside} dangerouslySetInnerHTML={safe} />
  );
}

/** Opens the tapped link, if it was one, in the system browser. The app stays where it is. */
export function openLinkOutside(event: MouseEvent): void {
  const link = event.target instanceof Element ? event.target.closest('a[href]') : null;
  if (!link) return;
  event.preventDefault();
  openInBrowser(link.getAttribute('href'));
}

/** Styles by which text is formatted. All others could reach beyond the text. */
const TEXT_STYLES = [
  'color',
  'background-color',
  'font-weight',
  'font-style',
  'text-decoration',
  'text-align',
];

const purifier = DOMPurify(window);
purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element instanceof HTMLElement) keepTextStyles(element);
  if (element.hasAttribute('href')) openOutside(element);
  // Without a description a screen reader would read out the picture's address.
  if (element instanceof HTMLImageElement) element.alt ||= '';
});

const harmless = (markup: string): string =>
  purifier.sanitize(markup, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'audio', 'video'],
    FORBID_ATTR: ['id', 'class', 'name'],
  });

function keepTextStyles(element: HTMLElement): void {
  const styles = TEXT_STYLES.map((name) => [name, element.style.getPropertyValue(name)]);
  element.removeAttribute('style');
  for (const [name = '', value = ''] of styles) element.style.setProperty(name, value);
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
