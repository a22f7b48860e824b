import { decodeHTMLEntity } from './values';

const END_OF_LINE = /<br\s*\/?>|<\/(?:p|div|li|tr|h\d)>/gi;

/** What a reader sees of escaped markup. Nothing that it names is loaded or run. */
export function plainText(escaped: string | null | undefined): string {
  const markup = decodeHTMLEntity(escaped).replace(END_OF_LINE, '$& ');
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  for (const unseen of body.querySelectorAll('script, style')) unseen.remove();
  return body.textContent?.trim() ?? '';
}

/** Comments as somebody has typed them. The server sends its own marks for line ends and special characters. */
export const typedText = (comments: string | null | undefined): string =>
  decodeHTMLEntity(String(comments ?? '').replaceAll('<br>', '\n'));
