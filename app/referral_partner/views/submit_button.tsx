/*
 * Draws a submit button whose disabled flag sets both the look and the attribute, so the browser
 * doesn't submit through it.
 */
import type { ComponentChildren } from 'preact';
import { classes } from '../../lib/views/classes';

interface Props {
  disabled?: boolean;
  children: ComponentChildren;
}

/** Does what its form is there for. */
export const SubmitButton = ({ disabled = false, children }: Props) => (
  <button type="submit" class={classes('button', disabled && 'disabled')} disabled={disabled}>
    {children}
  </button>
);
