import type { ComponentChildren } from 'preact';
import { classes } from '../../lib/views/classes';
import { Dialog } from '../../lib/views/dialog';
import './task_kit.css';

interface Props {
  title: string;
  body: ComponentChildren;
  onClose: () => void;
  onSave: () => void;
  saveText?: string;
  /** Dims the button. A tap still runs `onSave`, so that the body can show what it lacks. */
  saveButtonDisabled?: boolean;
}

/** A dialog that saves something, for as long as it is drawn. */
export const ModalContainer = ({
  title,
  body,
  onClose,
  onSave,
  saveText = 'Save',
  saveButtonDisabled = false,
}: Props) => (
  <Dialog
    title={title}
    onClose={onClose}
    foot={
      <>
        <button type="button" class="button quiet" onClick={onClose}>
          Close
        </button>
        <button type="button" class={classes('button', saveButtonDisabled && 'not-ready')} onClick={onSave}>
          {saveText}
        </button>
      </>
    }
  >
    {body}
  </Dialog>
);
