import { EllipsisVertical, type LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BarIcon } from './bar_icon';
import { classes } from './classes';
import { useOpenMenu } from './open_menu';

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
  const { open, toggle, list } = useOpenMenu();
  return (
    <>
      <BarIcon
        label={label}
        icon={EllipsisVertical}
        aria-expanded={open}
        data-intercept-global-click-exclude="true"
        onClick={toggle}
      />
      <ul class={classes('menu', open && 'open')} id={id} ref={list}>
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
