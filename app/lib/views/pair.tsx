import type { ComponentChildren } from 'preact';
import { classes } from './classes';
import './pair.css';

interface Props {
  label: ComponentChildren;
  /** A long value stands below its label, not beside it. */
  under?: boolean;
  children: ComponentChildren;
}

/** A value with its label, in a `<dl>`. */
export const Pair = ({ label, under = false, children }: Props) => (
  <div class={classes('pair', under && 'under')}>
    <dt class="pair-label">{label}</dt>
    <dd class="pair-value">{children}</dd>
  </div>
);
