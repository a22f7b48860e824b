import { useReducer } from 'preact/hooks';

/**
 * Has a control drawn again after it reported a choice. A form may refuse the choice, and then nothing but this makes
 * the control show what the field still holds.
 */
export function useRedraw(): () => void {
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  return () => redraw(undefined);
}
