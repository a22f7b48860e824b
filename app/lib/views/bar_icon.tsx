import type { LucideIcon } from 'lucide-preact';
import type { ComponentProps } from 'preact';
import { classes } from './classes';
import './bar.css';

interface Props extends Omit<ComponentProps<'button'>, 'class' | 'icon' | 'disabled'> {
  /** What the button does, in words for those who can't see the icon. */
  label: string;
  icon: LucideIcon;
  class?: string;
  disabled?: boolean;
}

/** A button of a bar, sheet or dialog that shows only an icon, and maybe a mark on it. */
export function BarIcon({ label, icon: Icon, class: style, disabled = false, children, ...rest }: Props) {
  return (
    <button
      type="button"
      {...rest}
      class={classes('bar-icon', style, disabled && 'disabled')}
      aria-label={label}
      disabled={disabled}
    >
      <Icon />
      {children}
    </button>
  );
}
