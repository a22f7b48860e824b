import type { LucideIcon } from 'lucide-preact';
import type { ComponentProps } from 'preact';
import { classes } from './classes';

interface Props extends Omit<ComponentProps<'button'>, 'class' | 'icon'> {
  label: string;
  icon: LucideIcon;
  /** A short word in place of the icon: "MTD", "12th Mar". */
  word?: string;
  /** A short mark at its corner, for instance "!" while a filter is set. */
  mark?: string | number | false;
  /** Paler than usual, for instance while no filter is set. */
  idle?: boolean;
}

/** The one action that floats over a list, at the right of the thumb. */
export const FloatingButton = ({ label, icon: Icon, word, mark, idle = false, ...rest }: Props) => (
  <button type="button" {...rest} class={classes('floating', idle && 'idle')} aria-label={label}>
    {word || <Icon />}
    {mark !== undefined && mark !== false && <span class="floating-mark">{mark}</span>}
  </button>
);
