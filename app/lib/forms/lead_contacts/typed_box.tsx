/*
 * Draws a labelled text box that hands its whole text to onTyping on each input event. The stored
 * value passes through textOf into useTypedInput, whose props are spread after the caller's own
 * and so win where both set the same one.
 */
import { Box } from '../../state_machine/views/field';
import { textOf, useTypedInput } from '../../state_machine/views/typed_input';
import { classes } from '../../views/classes';
import './lead_contacts.css';

interface Props {
  label: string;
  value: string | null;
  type?: 'text' | 'tel';
  maxLength: number;
  /**
   * Also adds the "locked" class to the box.
   */
  disabled?: boolean;
  onTyping: (text: string) => void;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

/** A text box that reports every letter. */
export function TypedBox({ label, value, type = 'text', onTyping, ...control }: Props) {
  const input = useTypedInput<HTMLInputElement>(textOf(value));
  return (
    <Box label={label} floating>
      <input
        {...control}
        {...input}
        type={type}
        list={undefined}
        class={classes('input', control.disabled && 'locked')}
        placeholder={label}
        aria-label={label}
        autoComplete="off"
        onInput={({ currentTarget }) => onTyping(currentTarget.value)}
      />
    </Box>
  );
}
