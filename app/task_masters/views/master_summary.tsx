import { ChevronDown, X } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import { EmptyState } from '../../lib/views/empty_state';
import './master_summary.css';
import '../../lib/views/bar.css';

/** Characters of a description that fit on one line. */
const FOLDED = 40;

interface Props {
  name: string | null | undefined;
  description: string | null | undefined;
  /** Missing where there is nothing to assign. */
  assign?: () => void;
  /** Further values, in a `<dl>`. They only show when the summary is unfolded. */
  values: ComponentChildren;
  /** The cards of the masters below this one. They give way to an unfolded summary. */
  children: readonly ComponentChildren[];
}

/** A master with all below it. */
export function MasterSummary({ name, description, assign, values, children }: Props) {
  const [isOpen, setOpen] = useState(false);
  const control = useRef<HTMLButtonElement>(null);
  const isToggled = useRef(false);
  const toggle = () => {
    isToggled.current = true;
    setOpen(!isOpen);
  };
  // The one that was pressed is gone.
  useLayoutEffect(() => {
    if (isToggled.current) control.current?.focus();
  }, [isOpen]);

  const assignButton = assign && (
    <button type="button" class="button soft small row-act" onClick={assign}>
      Assign
    </button>
  );
  if (isOpen) {
    return (
      <section class="block">
        <div class="row-split">
          <h2 class="card-summary">{name}</h2>
          <button ref={control} type="button" class="bar-icon edge" aria-label="Close" onClick={toggle}>
            <X />
          </button>
        </div>
        <p class="as-written">{description}</p>
        <dl>{values}</dl>
        {assignButton && <p class="card-lead">{assignButton}</p>}
      </section>
    );
  }
  return (
    <>
      <section class="row master-summary">
        <button ref={control} type="button" class="row-text" aria-expanded={false} onClick={toggle}>
          <b class="card-summary">{name}</b>
          {description && <span class="row-line">{String(description).slice(0, FOLDED)}...</span>}
        </button>
        {assignButton}
        <ChevronDown class="chevron" />
      </section>
      {children.length > 0 ? <ul>{children}</ul> : <EmptyState>No Tasks Found</EmptyState>}
    </>
  );
}
