import { useRef, useState } from 'preact/hooks';

/**
 * The panel of filters stands above the first row, its button after the last. So when the panel opens, it comes into
 * sight, and the keyboard goes on in it. Once it closes, the keyboard is at the button again.
 */
export function useFilterPanel() {
  const panel = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLElement>(null);
  const [isOpen, setOpen] = useState(false);
  const [openings, setOpenings] = useState(0);
  const toggle = ({ currentTarget }: { currentTarget: HTMLElement }) => {
    if (!isOpen) {
      button.current = currentTarget;
      setOpenings(openings + 1);
      panel.current?.scrollIntoView();
      panel.current?.focus({ preventScroll: true });
    }
    setOpen(!isOpen);
  };
  const close = () => {
    if (panel.current?.contains(document.activeElement)) button.current?.focus();
    setOpen(false);
  };
  const closeByKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.defaultPrevented) close();
  };
  return {
    isOpen,
    /** How often it was opened so far. */
    openings,
    close,
    panel: { ref: panel, tabIndex: -1, onKeyDown: closeByKey },
    button: { 'aria-expanded': isOpen, onClick: toggle },
  };
}
