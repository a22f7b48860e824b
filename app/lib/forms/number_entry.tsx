/*
 * Draws a number box for one entry of a line, with room for something beside it. EntryField wraps
 * the box and supplies the notes that are spread on the input, while useReportedInput ties the
 * entry's value to what is typed.
 */
import type { ComponentChildren } from 'preact';
import type { PlainFieldState } from '../state_machine/types';
import { Box } from '../state_machine/views/field';
import { fieldText, useReportedInput } from '../state_machine/views/typed_input';
import { EntryField } from './entry_field';
import './number_entry.css';

interface Props {
  label: string;
  entry: PlainFieldState;
  /**
   * Goes to EntryField alone; the input doesn't read it.
   */
  fixed?: boolean;
  /** Hears of every digit. */
  onText: (text: string) => void;
  /** What stands beside the box. */
  children?: ComponentChildren;
}

/** A number in a line. */
export function NumberEntry({ label, entry, fixed, onText, children }: Props) {
  // What is typed reaches onText as text and isn't parsed here, so the model can keep "2.5" as it
  // was entered.
  const input = useReportedInput<HTMLInputElement>(fieldText(entry.value), ['typing'], onText);
  return (
    <EntryField entry={entry} fixed={fixed}>
      {(notes) => (
        <div class="number-entry">
          <Box label={label} floating>
            <input
              {...notes}
              {...input}
              type="number"
              step="any"
              class="input"
              placeholder={label}
              aria-label={label}
              autoComplete="off"
            />
          </Box>
          {children}
        </div>
      )}
    </EntryField>
  );
}
