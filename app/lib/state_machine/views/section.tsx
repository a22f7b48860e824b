import { ChevronDown } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useId, useState } from 'preact/hooks';
import { AddValidation } from '../../views/add_validation';
import type { GroupValidation } from '../types';

interface Props {
  tag: string;
  /** The result of the check that covers the whole group, if it has one. */
  validation?: GroupValidation;
  /** Whether the section starts open. */
  expanded?: boolean;
  children: ComponentChildren;
}

/** A card that folds. What is folded away stays in the page, so that it keeps what the user did there. */
export function Section({ tag, validation, expanded: expandedAtFirst = true, children }: Props) {
  const [expanded, setExpanded] = useState(expandedAtFirst);
  const contentId = useId();
  const error = validation?.valid === false ? validation.message : undefined;
  return (
    <section class="card">
      <button
        type="button"
        class="card-head"
        aria-expanded={expanded}
        aria-controls={contentId}
        aria-describedby={error && `${contentId}-error`}
        onClick={() => setExpanded(!expanded)}
      >
        <span class="card-title">{tag}</span>
        <ChevronDown class="chevron" />
      </button>
      <div id={contentId} class={expanded ? undefined : 'hidden'}>
        <AddValidation errorMessages={error} id={`${contentId}-error`} className="card-error" isNews>
          {children}
        </AddValidation>
      </div>
    </section>
  );
}
