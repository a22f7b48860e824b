/*
 * Draws the button that adds a line to a field, with a note when the field still lacks its first
 * line. The note hangs on the first step of the missing way: only ADD there brings it up, while a
 * way into an existing line leaves the button plain.
 */
import { type LucideIcon, Plus } from 'lucide-preact';
import type { ComponentChildren, RefObject } from 'preact';
import { useId } from 'preact/hooks';
import { ADD, type Way } from '../state_machine/missing';
import { AddValidation } from '../views/add_validation';
import './add_button.css';

interface Props {
  button?: RefObject<HTMLButtonElement | null>;
  icon?: LucideIcon;
  /** What the field lacks: the button says so when that is a first line. */
  missing?: Way;
  onAdd: () => void;
  children: ComponentChildren;
}

/** Adds a line to a field. */
export function AddButton({ button, icon: Icon = Plus, missing, onAdd, children }: Props) {
  // Unique on the page, so that several add buttons can each point to their own note.
  const noteId = useId();
  const isNeeded = missing?.[0] === ADD;
  return (
    <div class="field">
      <AddValidation errorMessages={isNeeded ? 'At least one is needed' : null} id={noteId}>
        <button
          ref={button}
          type="button"
          class="add"
          data-entry={ADD}
          aria-describedby={isNeeded ? noteId : undefined}
          onClick={onAdd}
        >
          <Icon />
          {children}
        </button>
      </AddValidation>
    </div>
  );
}
