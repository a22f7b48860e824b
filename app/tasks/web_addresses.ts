/** "https://learn.example/gst" and "www.learn.example/gst". Of the words in a text, only such ones lead anywhere. */
const WEB_ADDRESS =
  /(?:https?:\/\/(?:www\.|(?!www))|www\.)(?:[a-zA-Z0-9][a-zA-Z0-9-]+[a-zA-Z0-9]|[a-zA-Z0-9])\.\S{2,}/g;
/** Ends the sentence that the address stands in. */
const PUNCTUATION = /[.,;:!?]+$/;

export interface TextPart {
  readonly text: string;
  /** Where the part leads, if it is a web address, as a browser takes it. */
  readonly address?: string;
}

/** A text, cut at the web addresses in it. */
export function cutAtAddresses(text: string): TextPart[] {
  const parts: TextPart[] = [];
  let end = 0;
  for (const { 0: match, index } of text.matchAll(WEB_ADDRESS)) {
    const found = match.replace(PUNCTUATION, '');
    const address = found.startsWith('www.') ? `https://${found}` : found;
    parts.push({ text: text.slice(end, index) }, { text: found, address });
    end = index + found.length;
  }
  return [...parts, { text: text.slice(end) }].filter((part) => part.text);
}

/** The first web address in a text. */
export const webAddressIn = (text: string): string | undefined =>
  cutAtAddresses(text).find(({ address }) => address)?.address;
