import { useLayoutEffect, useReducer, useRef } from 'preact/hooks';
import type { WidgetProps } from '../types';
import { isUnset } from './lib';

type TextBox = HTMLInputElement | HTMLTextAreaElement;

/**
 * Lets an input keep what is being typed: the browser holds the text, and a drawing leaves it alone. The field's
 * value is written into the input when it became another than what is typed, and once the user has left.
 */
export function useTypedInput<Box extends TextBox>(value: string, leave?: (text: string) => void) {
  const box = useRef<Box>(null);
  const drawn = useRef<string>(undefined);
  const [, redraw] = useReducer<number, void>((drawings) => drawings + 1, 0);

  useLayoutEffect(() => {
    const isNew = value !== drawn.current;
    drawn.current = value;
    if (box.current && (isNew || !isFocused(box.current))) write(box.current, value);
  });

  const onBlur = () => {
    if (box.current) leave?.(box.current.value);
    redraw();
  };
  return { ref: box, onBlur };
}

const isFocused = (box: TextBox): boolean => document.activeElement === box;

function write(box: TextBox, value: string): void {
  // What isn't a whole date or number yet counts as empty, but still shows.
  const isUnfinished = !isFocused(box) && box.validity.badInput;
  if (box.value === value && !isUnfinished) return;
  const { selectionStart, selectionEnd } = box;
  box.value = value;
  if (isFocused(box) && selectionStart !== null) box.setSelectionRange(selectionStart, selectionEnd);
}

/** The value of a text or date field. Such values are texts; anything else counts as its text. */
export const textOf = (value: unknown): string => (isUnset(value) ? '' : String(value));

/**
 * Reports a text, an empty one as null. With it goes a draft, where the field keeps one: always when the user has
 * left the input, but while typing only at every fifth letter, to spare the phone's storage.
 */
export function reportText(
  { element, dataChangeHandler, localSave }: WidgetProps,
  text: string,
  when: 'typing' | 'done',
): void {
  const { id, saveLocal } = element.object;
  dataChangeHandler(id, text || null);
  if (saveLocal && (when === 'done' || text.length % 5 === 0)) localSave(id, text);
}
