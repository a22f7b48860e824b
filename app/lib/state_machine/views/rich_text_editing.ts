import Squire from 'squire-rte';
import { harmless } from '../../harmless_markup';

/** Makes a block editable. Whatever is put or pasted into it is cleaned first. */
export function openEditor(page: HTMLElement): Squire {
  // The editor would answer a tap on a picture with a frame of handles in the text, and take no key until it is gone.
  page.addEventListener(
    'click',
    (event) => event.target instanceof HTMLImageElement && event.stopPropagation(),
  );
  return new Squire(page, {
    addLinks: false,
    sanitizeToDOMFragment: (markup) => document.importNode(harmless(markup), true),
  });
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
  for (const { content, isLine } of partsOf(page)) {
    if (isLine && isAfterLine) markup += '<br>';
    markup += isLine ? content.replace(/<br>$/, '') : content;
    isAfterLine = isLine;
  }
  return markup
    .replace(CURSOR_PLACES, '')
    .replace(/<br>(?=<\/(?:li|td|th|div)>)/g, '')
    .replace(/(<\/(?:li|td|tr|tbody|table)>)\n/g, '$1')
    .replace(/\n(<(?:li|ul|ol)>|<(?:table|tbody|tr|td))/g, '$1');
}

interface Part {
  content: string;
  isLine: boolean;
}

const BLOCKS = /^(?:ADDRESS|BLOCKQUOTE|CENTER|DIV|DL|H[1-6R]|[OU]L|P|PRE|TABLE)$/;

/** The lines and other blocks of a text. What the user writes below a table stands in no block; it is a line too. */
function partsOf(page: HTMLElement): Part[] {
  const parts: Part[] = [];
  let open: Part | undefined;
  for (const node of page.childNodes) {
    if (node instanceof HTMLElement && BLOCKS.test(node.nodeName)) {
      const isLine = node.nodeName === 'DIV' && node.attributes.length === 0;
      parts.push({ content: isLine ? node.innerHTML : node.outerHTML, isLine });
      open = undefined;
    } else if (open) {
      open.content += markupOf(node);
    } else if (node instanceof HTMLElement || node.textContent?.trim()) {
      open = { content: markupOf(node), isLine: true };
      parts.push(open);
    }
  }
  return parts;
}

function markupOf(node: Node): string {
  const holder = document.createElement('div');
  holder.append(node.cloneNode(true));
  return holder.innerHTML;
}
