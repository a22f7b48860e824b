import type { LucideIcon } from 'lucide-preact';
import type { ComponentProps } from 'preact';
import { useRef } from 'preact/hooks';
import { classes } from './classes';
import { useMakeWay } from './make_way';
import './floating_button.css';

interface Props extends Omit<ComponentProps<'button'>, 'class' | 'icon' | 'ref'> {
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
export function FloatingButton({ label, icon: Icon, word, mark, idle = false, ...rest }: Props) {
  const button = useRef<HTMLButtonElement>(null);
  const isAside = useMakeWay(button);
  return (
    <button
      type="button"
      {...rest}
      ref={button}
      class={classes('floating', idle && 'idle', isAside && 'aside')}
      aria-label={label}
    >
      {word || <Icon />}
      {mark !== undefined && mark !== false && <span class="floating-mark">{mark}</span>}
    </button>
  );
}
