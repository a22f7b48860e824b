const SLICE = 512;

/** The bytes of a Base64 text, read in slices so that a picture never exists as one list of numbers. */
export function base64ToBlob(base64: string, type: string): Blob {
  const characters = atob(base64);
  const slices: Uint8Array<ArrayBuffer>[] = [];
  for (let start = 0; start < characters.length; start += SLICE) {
    const slice = characters.slice(start, start + SLICE);
    slices.push(Uint8Array.from(slice, (character) => character.charCodeAt(0)));
  }
  return new Blob(slices, { type });
}
