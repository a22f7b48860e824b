import type { ComponentChildren } from 'preact';
import { classes } from '../../lib/views/classes';
import './task_kit.css';

interface AnchorProps {
  content: ComponentChildren;
  onClick: (tap: MouseEvent) => void;
  /** Dims it while what it has started is on its way. A tap still counts. */
  processingInProgress?: boolean;
}

interface ButtonProps extends AnchorProps {
  additionalClasses?: readonly string[];
}

/** A link that leads wherever its action does. */
export const ExtendedAnchor = ({ content, onClick, processingInProgress }: AnchorProps) => (
  <a
    class={classes('more', processingInProgress && 'not-ready')}
    href={location.href}
    aria-busy={processingInProgress}
    onClick={(tap) => {
      tap.preventDefault();
      onClick(tap);
    }}
  >
    {content}
  </a>
);

export const ExtendedButton = ({
  content,
  onClick,
  processingInProgress,
  additionalClasses = [],
}: ButtonProps) => (
  <button
    type="button"
    class={classes('button', ...additionalClasses, processingInProgress && 'not-ready')}
    aria-busy={processingInProgress}
    onClick={onClick}
  >
    {content}
  </button>
);
