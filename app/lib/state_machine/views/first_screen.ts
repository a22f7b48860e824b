import { useEffect, useState } from 'preact/hooks';

/** As many fields as fill a phone's screen. */
export const FIRST_SCREEN = 10;

/**
 * Whether only the first screen of a form is to be drawn yet. So a form shows at once, however long it is, and the
 * rest follows while the user begins to read.
 */
export function useFirstScreen(fieldCount: number): boolean {
  const [isFirst, setFirst] = useState(true);
  const isEmpty = fieldCount === 0;
  useEffect(() => {
    if (isEmpty) return setFirst(true);
    const next = setTimeout(() => setFirst(false));
    return () => clearTimeout(next);
  }, [isEmpty]);
  return isFirst;
}
