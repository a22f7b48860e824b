/*
 * Draws one row of the menu as a button, which hands its page key and target back to the list when
 * tapped.
 */
import { memo } from 'preact/compat';
import { useEffect, useRef } from 'preact/hooks';
import { classes } from '../views/classes';
import type { MenuRow } from './menu';

interface Props extends MenuRow {
  active: boolean;
  /** Shown as a badge unless it is 0. */
  count?: number | null;
  onOpen: (page: string, target: string) => void;
}

export const DrawerItem = memo(({ page, target, text, icon: Icon, active, count, onOpen }: Props) => {
  const item = useRef<HTMLButtonElement>(null);
  // Runs after the first render and whenever `active` changes, so a menu that has just opened
  // brings the current page's row to the middle even if it lies far down the list.
  useEffect(() => {
    if (active) item.current?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }, [active]);

  return (
    <li>
      <button
        ref={item}
        type="button"
        class={classes('drawer-item', active && 'active')}
        aria-current={active ? 'page' : undefined}
        data-ga-category={page}
        data-ga-action={target}
        onClick={() => onOpen(page, target)}
      >
        <Icon />
        <span class="drawer-text">{text}</span>
        {Boolean(count) && <span class="badge">{count}</span>}
      </button>
    </li>
  );
});
