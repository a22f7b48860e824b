import { useEffect, useRef, useState } from 'preact/hooks';
import { useCloseOnBack } from '../back_button';

/** Closes the menus that are open, as a rule one. */
const closers = new Set<() => void>();

/**
 * The state of a menu that a tap anywhere, Escape and the phone's back button close. The list stands right after
 * the button that opens it, which gets the focus back. With `focusBack` it has it before an entry does its work, so
 * that a dialog which the entry opens finds the way back.
 */
export function useOpenMenu() {
  const [open, setOpen] = useState(false);
  const list = useRef<HTMLUListElement>(null);
  const focusBack = () => {
    const button = list.current?.previousElementSibling;
    if (list.current?.contains(document.activeElement) && button instanceof HTMLElement)
      button.focus({ preventScroll: true });
  };
  const close = () => {
    focusBack();
    setOpen(false);
  };
  /** The menu would cover what the Tab key has gone on to. */
  const closeBehind = ({ key }: KeyboardEvent) => {
    const focused = document.activeElement;
    const isLeft = !list.current?.contains(focused) && list.current?.previousElementSibling !== focused;
    if (key === 'Tab' && isLeft) close();
  };
  useCloseOnBack(open, close);
  useEffect(() => {
    if (!open) return;
    list.current?.scrollIntoView({ block: 'nearest' });
    closers.add(close);
    window.addEventListener('click', close);
    window.addEventListener('keyup', closeBehind);
    return () => {
      closers.delete(close);
      window.removeEventListener('click', close);
      window.removeEventListener('keyup', closeBehind);
    };
  }, [open]);
  return { open, toggle: () => setOpen(!open), list, focusBack };
}

/** Closes the menus of a list when its rows change, lest the finger meets the wrong entry. A further page moves none. */
export function useMenusClosedWith(rows: readonly unknown[]): void {
  const shown = useRef(rows);
  useEffect(() => {
    const before = shown.current;
    shown.current = rows;
    const isSame = (row: unknown, place: number) => JSON.stringify(row) === JSON.stringify(rows[place]);
    if (closers.size > 0 && !before.every(isSame)) for (const close of closers) close();
  }, [rows]);
}
