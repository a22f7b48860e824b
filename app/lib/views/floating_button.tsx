import type { LucideIcon } from 'lucide-preact';
import type { ComponentProps } from 'preact';

interface Props extends Omit<ComponentProps<'button'>, 'class' | 'icon'> {
  label: string;
  icon: LucideIcon;
  /** A short mark at its corner, for instance "!" while a filter is set. */
  mark?: string | number | false;
}

/** The one action that floats over a list, at the right of the thumb. */
export const FloatingButton = ({ label, icon: Icon, mark, ...rest }: Props) => (
  <button type="button" {...rest} class="floating" aria-label={label}>
    <Icon />
    {mark !== undefined && mark !== false && <span class="floating-mark">{mark}</span>}
  </button>
);
