import { EllipsisVertical, type LucideIcon } from 'lucide-preact';
import type { ComponentChildren, RefObject } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import { BarIcon } from './bar_icon';
import { classes } from './classes';
import { useOpenMenu } from './open_menu';
import './popup_menu.css';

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
  useRoom(list, open);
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

/** Pixels between an open menu and the edge of the screen. */
const MARGIN = 8;

/** Has the menu open below its button, or above it if it has not enough room below and more above. */
function useRoom(menu: RefObject<HTMLUListElement | null>, open: boolean): void {
  useLayoutEffect(() => {
    const list = menu.current;
    const block = list?.offsetParent?.getBoundingClientRect();
    const screen = list?.closest('.layer, .app')?.getBoundingClientRect();
    if (!open || !list || !block || !screen) return;
    list.style.maxHeight = '';
    const below = screen.bottom - block.bottom - MARGIN;
    const above = block.top - screen.top - MARGIN;
    const opensUp = list.offsetHeight > below && above > below;
    const place = opensUp ? { top: 'auto', bottom: '100%' } : { top: '', bottom: '' };
    Object.assign(list.style, place, { maxHeight: `${opensUp ? above : below}px` });
  }, [open]);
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
