/** The record or list in a JSON text, if there is one. */
export function readRecord<Content extends object>(text: string | null | undefined): Content | undefined {
  try {
    const content: unknown = JSON.parse(text ?? '');
    return typeof content === 'object' && content !== null ? (content as Content) : undefined;
  } catch {
    return undefined;
  }
}
