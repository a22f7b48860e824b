/** Rem that the spinner is wide when no number is given. */
const USUAL = 4;

/** A spinner as wide as it is told. */
export function NgSpinner({ size }: { size?: number | string }) {
  const width = `${parseInt(String(size), 10) || USUAL}rem`;
  return <span class="spinner" style={{ width, height: width }} />;
}
