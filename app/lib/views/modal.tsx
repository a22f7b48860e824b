import type { ComponentChildren } from 'preact';
import { classes } from './classes';
import { Dialog } from './dialog';

interface Props {
  /** The dialog shows while this is set: `onClose` and `onDone` must see to clearing it. */
  active: boolean;
  title: string;
  onClose: () => void;
  onDone: () => void;
  okLabel: string;
  okDisabled?: boolean;
  children: ComponentChildren;
}

/** A question or a short choice over the page, with one button that confirms it. */
export function Modal({ active, title, onClose, onDone, okLabel, okDisabled = false, children }: Props) {
  if (!active) return null;
  const confirm = (
    <button
      type="button"
      class={classes('button', okDisabled && 'disabled')}
      disabled={okDisabled}
      onClick={onDone}
    >
      {okLabel}
    </button>
  );
  return (
    <Dialog title={title} onClose={onClose} foot={confirm}>
      {children}
    </Dialog>
  );
}
