/*
 * Draws the number box of one figure together with the messages about it. The text shown is
 * derived from the figure's value, and what the user types goes out through onText, so the caller
 * has to put it into the figure.
 */
import { useId } from 'preact/hooks';
import type { PlainFieldState } from '../../state_machine/types';
import { Box } from '../../state_machine/views/field';
import { textOf, useReportedInput } from '../../state_machine/views/typed_input';
import { AddValidation } from '../../views/add_validation';
import { classes } from '../../views/classes';

interface Props {
  label: string;
  figure: PlainFieldState;
  disabled?: boolean;
  /** Hears of every digit. */
  onText: (text: string) => void;
}

/** A number of an order line, with what is wrong with it. */
export function FigureBox({ label, figure, disabled = false, onText }: Props) {
  // Ties the input to its messages. The id differs for each box, so several can stand on one page,
  // and the input refers to it only while the figure isn't valid.
  const errorId = useId();
  const input = useReportedInput<HTMLInputElement>(textOf(figure.value), ['typing'], onText);
  return (
    <div class={classes('field', disabled && 'fixed')}>
      <AddValidation errorMessages={figure.messages} id={errorId}>
        <Box label={label} floating>
          <input
            {...input}
            type="number"
            step="any"
            class="input"
            placeholder={label}
            aria-label={label}
            aria-describedby={figure.valid ? undefined : errorId}
            disabled={disabled}
            autoComplete="off"
          />
        </Box>
      </AddValidation>
    </div>
  );
}
