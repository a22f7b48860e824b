import { ChevronDown, CircleAlert } from 'lucide-preact';
import type { ComponentChildren } from 'preact';

interface Props {
  title: string;
  isOpen: boolean;
  toggle: () => void;
  /** The id of what it folds away, while that is in the page. */
  controls?: string;
  /** What it folds away holds the form back. */
  isIncomplete?: boolean;
  'aria-describedby'?: string;
  /** What stands beside the title. */
  children?: ComponentChildren;
}

/** The heading of a card that folds. It tells of what is missing there once nobody sees that any more. */
export function FoldHead({ title, isOpen, toggle, controls, isIncomplete, children, ...notes }: Props) {
  const isMarked = isIncomplete && !isOpen;
  return (
    <button
      type="button"
      class="card-head"
      aria-expanded={isOpen}
      aria-controls={controls}
      title={isMarked ? 'Not complete' : undefined}
      {...notes}
      onClick={toggle}
    >
      <span class="card-title">{title}</span>
      {children}
      {isMarked && <CircleAlert class="bad" />}
      <ChevronDown class="chevron" />
    </button>
  );
}
