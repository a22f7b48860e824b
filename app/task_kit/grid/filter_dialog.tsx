import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import { ModalWrapper } from '../views/modal_wrapper';
import { ClearMark } from './clear_mark';

interface Props<Choice> {
  /** The column's. */
  label: string;
  /** The choice in force, if there is one. */
  shown?: ComponentChildren;
  /** What the dialog opens with. */
  initial: Choice;
  onApply: (choice: Choice) => void;
  onClear: () => void;
  /** Draws what there is to choose from. */
  children: (choice: Choice, choose: (choice: Choice) => void) => ComponentChildren;
}

/** A filter that shows its choice, and opens a dialog to make another. Only "Apply" makes that count. */
export function FilterDialog<Choice>({ label, shown, initial, onApply, onClear, children }: Props<Choice>) {
  const [pending, setPending] = useState<{ choice: Choice }>();
  const close = () => setPending(undefined);
  return (
    <div class="grid-filter">
      <button type="button" class="grid-filter-choice" onClick={() => setPending({ choice: initial })}>
        {shown ?? 'Click to filter'}
      </button>
      {shown !== undefined && <ClearMark label={label} onClick={onClear} />}
      {pending && (
        <ModalWrapper
          isOpen
          title={`Choose filter for ${label}:`}
          onRequestClose={close}
          onApply={() => {
            close();
            onApply(pending.choice);
          }}
        >
          {children(pending.choice, (choice) => setPending({ choice }))}
        </ModalWrapper>
      )}
    </div>
  );
}
