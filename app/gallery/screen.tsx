import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

/** A phone's screen, for specimens that fill one. */
export const Screen = ({ children }: { children: ComponentChildren }) => (
  <div class="specimen screen">{children}</div>
);

interface OpenerProps {
  /** Draws what the button opens; it is handed the way to close it. */
  children: (close: () => void) => ComponentChildren;
}

/** A button that opens a view which covers the screen. */
export function Opener({ children }: OpenerProps) {
  const [open, setOpen] = useState(false);
  return (
    <div class="specimen-open">
      <button type="button" class="button" onClick={() => setOpen(true)}>
        Open
      </button>
      {open && children(() => setOpen(false))}
    </div>
  );
}
