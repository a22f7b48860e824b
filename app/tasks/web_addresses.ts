/** "https://learn.example/gst" and "www.learn.example/gst". Of the words in a text, only such ones lead anywhere. */
const WEB_ADDRESS =
  /(?:https?:\/\/(?:www\.|(?!www))|www\.)(?:[a-zA-Z0-9][a-zA-Z0-9-]+[a-zA-Z0-9]|[a-zA-Z0-9])\.\S{2,}/;
/** Ends the sentence that the address stands in. */
const PUNCTUATION = /[.,;:!?]+$/;

/** The first web address in a text, as a browser takes it. */
export function webAddressIn(text: string): string | undefined {
  const address = WEB_ADDRESS.exec(text)?.[0].replace(PUNCTUATION, '');
  return address?.startsWith('www.') ? `https://${address}` : address;
}
