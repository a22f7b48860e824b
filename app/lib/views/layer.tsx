import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { closeTopmost, useCloseOnBack } from '../back_button';
import './layer.css';

interface Props {
  /** Names the dialog for those who can't see it. */
  label: string;
  /** Called by Escape and the phone's back button; the owner then stops drawing the layer. */
  onClose: () => void;
  children: ComponentChildren;
}

/**
 * Draws its content over the whole app, shade included, for as long as it is drawn. The focus moves into it and
 * stays there, and returns to where it was. Dialogs, sheets, the side menu and the picture viewer stand on it.
 */
export function Layer({ label, onClose, children }: Props) {
  const dialog = useRef<HTMLDialogElement>(null);
  useCloseOnBack(true, onClose);
  useLayoutEffect(() => {
    const element = dialog.current;
    element?.showModal();
    return () => element?.close();
  }, []);

  return (
    <dialog
      ref={dialog}
      class="layer"
      aria-label={label}
      onCancel={(event) => {
        event.preventDefault();
        closeTopmost();
      }}
    >
      {children}
    </dialog>
  );
}
