import { Funnel, type LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useRef, useState } from 'preact/hooks';
import { FloatingButton } from './floating_button';
import { Slideable } from './slideable';

interface Props {
  /** Whether less than everything is shown. */
  isSet: boolean;
  icon?: LucideIcon;
  /** What is chosen, as short as it gets. The button then shows it in place of its icon. */
  word?: string;
  /** The same where the icon stays: its full name, and the letter that the button bears. */
  choice?: string;
  mark?: string;
  /** Draws the choices; it is handed the way to close them. They start anew each time they open. */
  children: (close: () => void) => ComponentChildren;
}

/**
 * The filter of a list or dashboard: the floating button, and the panel that it opens above the first row, where the
 * keyboard then goes on. It stands before the rows, in the block that scrolls.
 */
export function Filter({ isSet, icon = Funnel, word, choice = word, mark = '!', children }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  const [isOpen, setOpen] = useState(false);
  const [openings, setOpenings] = useState(0);
  const toggle = () => {
    if (!isOpen) {
      setOpenings(openings + 1);
      panel.current?.scrollIntoView();
      panel.current?.focus({ preventScroll: true });
    }
    setOpen(!isOpen);
  };
  const close = () => {
    const button = panel.current?.nextElementSibling;
    if (panel.current?.contains(document.activeElement) && button instanceof HTMLElement) button.focus();
    setOpen(false);
  };
  const closeByKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.defaultPrevented) close();
  };
  return (
    <>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys pressed in the panel arrive here */}
      <div class="filter-panel" ref={panel} tabIndex={-1} onKeyDown={closeByKey}>
        <Slideable visible={isOpen}>
          <div key={openings}>{children(close)}</div>
        </Slideable>
      </div>
      <FloatingButton
        label={isSet ? `Filter, ${choice || 'a filter'} is set` : 'Filter'}
        icon={icon}
        word={word}
        mark={isSet && !word && mark}
        idle={!isSet}
        aria-expanded={isOpen}
        onClick={toggle}
      />
    </>
  );
}
