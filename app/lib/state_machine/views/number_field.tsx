import type { WidgetProps } from '../types';
import { Box, controlProps, Field } from './field';
import { fieldText, showTyped, useTypedInput } from './typed_input';

/** A whole number, reported once the user has left its box. An amount that is merely passed keeps its paise. */
export function NumberField({ element, dataChangeHandler }: WidgetProps) {
  const { id, label, disabled, tip } = element.object;
  const { value } = element.element;
  const shown = wholeNumber(fieldText(value));
  const input = useTypedInput<HTMLInputElement>(shown, (text) => {
    const number = wholeNumber(text) || null;
    dataChangeHandler(id, number === shown ? value : number);
  });
  return (
    <Field element={element} tip={tip} disabled={disabled}>
      <Box label={label} floating>
        <input
          {...controlProps(element)}
          {...input}
          onInput={({ currentTarget }) => showTyped(element, wholeNumber(currentTarget.value))}
          type="number"
          step="any"
          class="input"
          placeholder={label}
          disabled={disabled}
          autoComplete="off"
        />
      </Box>
    </Field>
  );
}

/**
 * The nearest whole number, halves going up; an empty text for what is no number. Digits stay as they are, since an
 * account number can be longer than a number is exact.
 */
function wholeNumber(text: string): string {
  if (/^-?\d+$/.test(text)) return String(BigInt(text));
  const number = Math.round(Number.parseFloat(text));
  return Number.isFinite(number) ? String(BigInt(number)) : '';
}
