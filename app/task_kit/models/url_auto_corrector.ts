/** The beginning of a web address as it is typed: "h", "http:", "https:/". A host may begin with the same letters. */
const BEGUN = /^(h|ht|htt|https?)(?:$|:\/{0,2})/i;
/** Schemes of another kind, or a second one behind the first. */
const FURTHER = /^(?:[a-z][a-z\d+.-]*:\/\/)+/i;

/** Makes a complete web address of what has been typed so far. One that is complete stays as it is. */
export const URLAutoCorrector =
  () =>
  (typed: string): string => {
    const [begun = '', scheme = ''] = BEGUN.exec(typed) ?? [];
    const rest = typed.slice(begun.length);
    const address = rest.replace(FURTHER, '');
    const isSecure = address === rest && /s$/i.test(scheme);
    return `${isSecure ? 'https' : 'http'}://${address}`;
  };
