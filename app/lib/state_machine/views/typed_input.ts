import { useLayoutEffect, useReducer, useRef } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { isIos } from '../../../platform/device';
import { afterTap } from '../../after_tap';
import { halfOf, UNKNOWN_HALF } from '../../forms/date_with_time';
import { leaveTextBox } from '../../leave_text_box';
import type { WidgetProps } from '../types';
import { isUnset } from './lib';

type TextBox = HTMLInputElement | HTMLTextAreaElement;

/**
 * Lets an input keep what is being typed: the browser holds the text, and a drawing leaves it alone. The field's
 * value is written into the input when it became another than what is typed, and once the user has left.
 */
export function useTypedInput<Box extends TextBox>(
  value: string,
  leave?: (text: string) => void,
  leaveHalf?: () => void,
) {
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
      else if (box.current?.validity.badInput) leaveHalf?.();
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
  const { badInput } = box.validity;
  const isShown = halfOf(value) ? badInput : box.value === value && (isFocused(box) || !badInput);
  if (isShown) return;
  const { selectionStart, selectionEnd } = box;
  box.value = value;
  if (isFocused(box) && selectionStart !== null) box.setSelectionRange(selectionStart, selectionEnd);
}

/**
 * Whether a date or time is still being typed. Such a box counts as empty while a part of it is missing, and while
 * the year is typed, it is first one like 0002. One like 22026 has a digit too many, which browsers allow.
 */
const isHalfDate = (box: TextBox): boolean =>
  isDateBox(box) && (box.validity.badInput || /^(0\d{3}|\d{5,})-/.test(box.value));

const isDateBox = ({ type }: TextBox): boolean => ['date', 'datetime-local', 'time'].includes(type);

/** An iPhone puts the present moment into an empty box as it opens, and tells of each stop of the wheels. */
const isWheel = (box: TextBox): boolean => isIos() && isDateBox(box);

/** The value of a text or date field. Such values are texts; anything else counts as its text. */
export const fieldText = (value: unknown): string => (isUnset(value) ? '' : String(value));

type Occasion = 'typing' | 'leaving';

/** With each key a date becomes another one. Only the last of them is meant, unless all are asked for. */
type Reported = Occasion | 'every key';

/**
 * The same for an input whose text is reported: with each change, once the user has left, or both. A text that was
 * refused while it was typed isn't reported again, since the user has been told. What stands in the input without being
 * reported yet is `shown`.
 */
export function useReportedInput<Box extends TextBox>(
  value: string,
  occasions: readonly Reported[],
  report: (text: string, occasion: Occasion) => void,
  show?: (text: string) => void,
) {
  const reported = useRef<string>(undefined);
  const isDateTyped = useRef(false);
  const leave = (text: string) => {
    const isNew = text !== value;
    const isRefused = isNew && text === reported.current;
    reported.current = undefined;
    // Browsers don't tell that the last part of a date has been cleared.
    if (!isRefused && (isNew || occasions.includes('leaving'))) report(text, 'leaving');
  };
  const input = useTypedInput<Box>(value, leave, () => show?.(UNKNOWN_HALF));
  const tell = (box: Box) => {
    if (isDateTyped.current || isHalfDate(box) || isWheel(box)) return;
    if (!occasions.includes('typing')) return show?.(box.value);
    reported.current = box.value;
    report(box.value, 'typing');
  };
  return {
    ...input,
    onInput: ({ currentTarget }: { currentTarget: Box }) => tell(currentTarget),
    onKeyDown({ key, currentTarget: box }: { key: string; currentTarget: Box }) {
      if (!isDateBox(box) || occasions.includes('every key')) return;
      isDateTyped.current = key !== 'Enter';
      if (key === 'Enter' && box.value !== value) tell(box);
    },
    onBlur() {
      isDateTyped.current = false;
      input.onBlur();
    },
  };
}

/** Has the form judge what stands in a field, though it isn't the field's value yet. */
export const showTyped = ({ key }: { readonly key: number }, text: string | undefined): void =>
  BUS.trigger(events.forms.typed, key, text);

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
