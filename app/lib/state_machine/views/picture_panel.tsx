/*
 * Frames picture tiles with a heading button that folds them and a line for error messages. The
 * message stands outside the folded part, so folding the tiles doesn't take it away.
 */
import { ChevronDown } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useId, useState } from 'preact/hooks';
import { AddValidation } from '../../views/add_validation';
import './picture_panel.css';
import '../../views/image.css';

interface Props {
  heading: string;
  errorMessages?: readonly string[];
  children: ComponentChildren;
}

/** The tiles of a field for pictures, under a heading that folds them away. */
export function PicturePanel({ heading, errorMessages, children }: Props) {
  // The panel starts open. Folding changes just the class of the tiles' box; the children stay
  // mounted and keep their state.
  const [isOpen, setOpen] = useState(true);
  // One generated id ties the button to the tiles and, with `-error` added, to the message, so
  // several panels on a page don't clash.
  const tilesId = useId();
  return (
    <div class="field picture-panel">
      <button
        type="button"
        class="subhead"
        aria-expanded={isOpen}
        aria-controls={tilesId}
        aria-describedby={errorMessages?.length ? `${tilesId}-error` : undefined}
        onClick={() => setOpen(!isOpen)}
      >
        {heading}
        <ChevronDown class="chevron" />
      </button>
      <div id={tilesId} class={isOpen ? 'tiles' : 'hidden'}>
        {children}
      </div>
      <AddValidation errorMessages={errorMessages} id={`${tilesId}-error`} />
    </div>
  );
}
