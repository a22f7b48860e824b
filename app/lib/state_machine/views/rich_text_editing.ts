import DOMPurify from 'dompurify';
import Squire from 'squire-rte';

/** Makes a block editable. Whatever is put or pasted into it is cleaned first. */
export const openEditor = (page: HTMLElement): Squire =>
  new Squire(page, { addLinks: false, sanitizeToDOMFragment: harmless });

function harmless(markup: string): DocumentFragment {
  const clean = DOMPurify.sanitize(markup, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'audio', 'video'],
    FORBID_ATTR: ['id', 'class', 'name'],
    RETURN_DOM_FRAGMENT: true,
  });
  return document.importNode(clean ?? new DocumentFragment(), true);
}

/** Empty characters that hold the cursor where there is no text yet. */
const CURSOR_PLACES = /\u200b/g;

/**
 * What an editor holds, as the servers take it: lines end in line breaks instead of being blocks, and no line feed
 * stands between the tags of a list or table. An editor without any content gives an empty text.
 */
export function reportedMarkup(page: HTMLElement): string {
  const text = page.textContent?.replace(CURSOR_PLACES, '').trim();
  if (!text && !page.querySelector('img, table, hr')) return '';
  let markup = '';
  let isAfterLine = false;
  for (const block of page.children) {
    const isLine = block.nodeName === 'DIV' && block.attributes.length === 0;
    if (isLine && isAfterLine) markup += '<br>';
    markup += isLine ? block.innerHTML.replace(/<br>$/, '') : block.outerHTML;
    isAfterLine = isLine;
  }
  return markup
    .replace(CURSOR_PLACES, '')
    .replace(/<br>(?=<\/(?:li|td|th|div)>)/g, '')
    .replace(/(<\/(?:li|td|tr|tbody|table)>)\n/g, '$1')
    .replace(/\n(<(?:li|ul|ol)>|<(?:table|tbody|tr|td))/g, '$1');
}
