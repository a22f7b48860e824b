import { useLayoutEffect, useReducer, useRef } from 'preact/hooks';
import { afterTap } from '../../after_tap';
import { leaveTextBox } from '../../leave_text_box';
import type { WidgetProps } from '../types';
import { isUnset } from './lib';

type TextBox = HTMLInputElement | HTMLTextAreaElement;

/**
 * Lets an input keep what is being typed: the browser holds the text, and a drawing leaves it alone. The field's
 * value is written into the input when it became another than what is typed, and once the user has left.
 */
export function useTypedInput<Box extends TextBox>(value: string, leave?: (text: string) => void) {
  const box = useRef<Box>(null);
  const drawn = useRef('');
  const [timesLeft, countLeaving] = useReducer<number, void>((times) => times + 1, 0);

  useLayoutEffect(() => {
    const isNew = value !== drawn.current;
    drawn.current = value;
    if (box.current && (isNew || timesLeft > 0)) write(box.current, value);
  }, [value, timesLeft]);

  // The message that goes with a filled-in box would otherwise take the tapped control away from under the finger.
  const onBlur = () =>
    afterTap(() => {
      if (box.current && !isHalfDate(box.current)) leave?.(box.current.value);
      countLeaving();
    });
  /** The wheel scrolls the page. In a number box that has the focus, it would change the number as well. */
  const onWheel = () => box.current?.type === 'number' && box.current.blur();
  return { ref: box, onBlur, onWheel };
}

/** The user who goes to another page has left the box too, and its form must hear of it before it is gone. */
window.addEventListener('popstate', leaveTextBox);

const isFocused = (box: TextBox): boolean => document.activeElement === box;

function write(box: TextBox, value: string): void {
  // What isn't a whole date or number yet counts as empty, but still shows.
  const isShown = box.value === value && (isFocused(box) || !box.validity.badInput);
  if (isShown) return;
  const { selectionStart, selectionEnd } = box;
  box.value = value;
  if (isFocused(box) && selectionStart !== null) box.setSelectionRange(selectionStart, selectionEnd);
}

/**
 * Whether a date or time is still being typed. Such a box counts as empty while a part of it is missing, and while
 * the year is typed, it is first one like 0002.
 */
const isHalfDate = ({ type, value, validity }: TextBox): boolean =>
  DATE_TYPES.includes(type) && (validity.badInput || /^0\d{3}-/.test(value));

const DATE_TYPES = ['date', 'datetime-local', 'time'];

/** The value of a text or date field. Such values are texts; anything else counts as its text. */
export const textOf = (value: unknown): string => (isUnset(value) ? '' : String(value));

type Occasion = 'typing' | 'leaving';

/**
 * The same for an input whose text is reported: with each change, once the user has left, or both. A text that was
 * refused while it was typed isn't reported again, since the user has been told.
 */
export function useReportedInput<Box extends TextBox>(
  value: string,
  occasions: readonly Occasion[],
  report: (text: string, occasion: Occasion) => void,
) {
  const reported = useRef<string>(undefined);
  const input = useTypedInput<Box>(value, (text) => {
    const isNew = text !== value;
    const isRefused = isNew && text === reported.current;
    reported.current = undefined;
    // Browsers don't tell that the last part of a date has been cleared.
    if (!isRefused && (isNew || occasions.includes('leaving'))) report(text, 'leaving');
  });
  const onInput = ({ currentTarget: box }: { currentTarget: Box }) => {
    if (!occasions.includes('typing') || isHalfDate(box)) return;
    reported.current = box.value;
    report(box.value, 'typing');
  };
  return { ...input, onInput };
}

/**
 * Reports a text, an empty one as null. With it goes a draft, where the field keeps one: always when the user has
 * left the input, but while typing only at every fifth letter, to spare the phone's storage.
 */
export function reportText(
  { element, dataChangeHandler, localSave }: WidgetProps,
  text: string,
  occasion: Occasion,
): void {
  const { id, saveLocal } = element.object;
  dataChangeHandler(id, text || null);
  if (saveLocal && (occasion === 'leaving' || text.length % 5 === 0)) localSave(id, text);
}
