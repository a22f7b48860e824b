import { EllipsisVertical, type LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useEffect, useState } from 'preact/hooks';
import { useCloseOnBack } from '../back_button';
import { BarIcon } from './bar_icon';
import { classes } from './classes';

interface Props {
  /** What the button with the three dots stands for. */
  label?: string;
  id?: string;
  /** The entries, as a rule `MenuItem`s. */
  children: ComponentChildren;
}

/**
 * The button with the three dots and the menu under it. A tap anywhere closes the menu, and an entry does its work
 * first. The block around it must be positioned.
 */
export function PopupMenu({ label = 'More actions', id, children }: Props) {
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  useCloseOnBack(open, close);
  useEffect(() => {
    if (!open) return;
    window.addEventListener('click', close);
    return () => window.removeEventListener('click', close);
  }, [open]);

  return (
    <>
      <BarIcon
        label={label}
        icon={EllipsisVertical}
        aria-expanded={open}
        data-intercept-global-click-exclude="true"
        onClick={() => setOpen(!open)}
      />
      <ul class={classes('menu', open && 'open')} id={id}>
        {children}
      </ul>
    </>
  );
}

interface ItemProps {
  icon: LucideIcon;
  onClick: () => void;
  children: ComponentChildren;
}

export const MenuItem = ({ icon: Icon, onClick, children }: ItemProps) => (
  <li>
    <button type="button" class="menu-item" onClick={onClick}>
      <Icon />
      {children}
    </button>
  </li>
);
