import type { ComponentChildren } from 'preact';
import { useId, useState } from 'preact/hooks';
import { AddValidation } from '../../views/add_validation';
import { FoldHead } from '../../views/fold_head';
import type { GroupValidation } from '../types';

interface Props {
  tag: string;
  /** The result of the check that covers the whole group, if it has one. */
  validation?: GroupValidation;
  /** Something in it holds the form back. */
  isIncomplete?: boolean;
  /** Whether the section starts open. */
  expanded?: boolean;
  children: ComponentChildren;
}

/** A card that folds. What is folded away stays in the page, so that it keeps what the user did there. */
export function Section({ tag, validation, isIncomplete, expanded: isOpenAtFirst = true, children }: Props) {
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  const contentId = useId();
  const error = validation?.valid === false ? validation.message : undefined;
  return (
    <section class="card">
      <FoldHead
        title={tag}
        isOpen={isOpen}
        toggle={() => setOpen(!isOpen)}
        controls={contentId}
        isIncomplete={isIncomplete}
        aria-describedby={error && `${contentId}-error`}
      />
      <div id={contentId} class={isOpen ? undefined : 'hidden'}>
        <AddValidation errorMessages={error} id={`${contentId}-error`} className="card-error" isNews>
          {children}
        </AddValidation>
      </div>
    </section>
  );
}
