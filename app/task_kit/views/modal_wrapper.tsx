import type { ComponentChildren, CSSProperties } from 'preact';
import { Dialog } from '../../lib/views/dialog';

interface Props {
  isOpen: boolean;
  title: ComponentChildren;
  /** Names the dialog when the title isn't a text. */
  label?: string;
  onRequestClose: () => void;
  onApply?: () => void;
  showApplyButton?: boolean;
  /** Changes the design's dialog: the shade over the page, and the box on it. */
  style?: { overlay?: CSSProperties; content?: CSSProperties };
  children?: ComponentChildren;
}

/** A dialog for something that counts only once it is applied. */
export function ModalWrapper({
  isOpen,
  title,
  label,
  onRequestClose,
  onApply,
  showApplyButton = true,
  style,
  children,
}: Props) {
  if (!isOpen) return null;
  const apply = (
    <button type="button" class="button" onClick={onApply}>
      Apply
    </button>
  );
  return (
    <Dialog
      title={title}
      label={label}
      onClose={onRequestClose}
      foot={showApplyButton && apply}
      style={style}
    >
      <div style={{ height: bodyHeight(style?.content?.height) }}>{children}</div>
    </Dialog>
  );
}

/** What a box of a given height has left between its head and its foot. */
function bodyHeight(height: CSSProperties['height']): string {
  if (!height) return '100%';
  return `calc( ${typeof height === 'number' ? `${height}px` : height} - 170px)`;
}
