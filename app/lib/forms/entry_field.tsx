import type { ComponentChildren } from 'preact';
import { useId } from 'preact/hooks';
import type { PlainFieldState } from '../state_machine/types';
import { isEmpty } from '../values';
import { AddValidation } from '../views/add_validation';
import { classes } from '../views/classes';

interface Notes {
  disabled?: boolean;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

interface Props {
  entry: PlainFieldState;
  /** Nobody can change it. */
  fixed?: boolean;
  /** Draws the control, which takes the notes as its attributes. */
  children: (notes: Notes) => ComponentChildren;
}

/** The frame of one entry of a line. An entry that is still empty says what it lacks, but isn't marked as wrong. */
export function EntryField({ entry: { name, value, valid, messages }, fixed, children }: Props) {
  const errorId = useId();
  const isRefused = !valid && !isEmpty(value);
  const notes = {
    disabled: fixed,
    'aria-invalid': isRefused || undefined,
    'aria-describedby': messages.length > 0 ? errorId : undefined,
  };
  return (
    <div class={classes('field', isRefused && 'invalid', fixed && 'fixed')} data-entry={name}>
      <AddValidation errorMessages={messages} id={errorId} isNews={isRefused}>
        {children(notes)}
      </AddValidation>
    </div>
  );
}
