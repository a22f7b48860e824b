import { useEffect, useRef, useState } from 'preact/hooks';
import { useCloseOnBack } from '../back_button';

/** The state of a menu that a tap anywhere, Escape and the phone's back button close. */
export function useOpenMenu() {
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  const list = useRef<HTMLUListElement>(null);
  useCloseOnBack(open, close);
  useEffect(() => {
    if (!open) return;
    list.current?.scrollIntoView({ block: 'nearest' });
    window.addEventListener('click', close);
    return () => window.removeEventListener('click', close);
  }, [open]);
  return { open, toggle: () => setOpen(!open), list };
}
