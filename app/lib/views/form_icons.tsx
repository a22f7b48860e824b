import type { ComponentChildren } from 'preact';

// A long form draws these by the hundred. Drawn without the options that all other icons have, they cost it little.

const Strokes = ({ children }: { children: ComponentChildren }) => (
  <svg class="lucide" viewBox="0 0 24 24" aria-hidden="true">
    {children}
  </svg>
);

export const ChevronMark = () => (
  <Strokes>
    <path d="m6 9 6 6 6-6" />
  </Strokes>
);

export const AlertMark = () => (
  <Strokes>
    <circle cx="12" cy="12" r="10" />
    <path d="M12 8v4M12 16h.01" />
  </Strokes>
);
