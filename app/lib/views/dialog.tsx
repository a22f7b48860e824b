import { X } from 'lucide-preact';
import type { ComponentChildren, CSSProperties } from 'preact';
import { BarIcon } from './bar_icon';
import { Layer } from './layer';
import './dialog.css';

interface Props {
  title: ComponentChildren;
  /** Names the dialog when the title isn't a text. */
  label?: string;
  onClose: () => void;
  children: ComponentChildren;
  /** The buttons under the content. */
  foot?: ComponentChildren;
  /** Of the shade over the page, and of the box on it. */
  style?: { overlay?: CSSProperties; content?: CSSProperties };
}

/** A box in the middle of the screen, over the page, for as long as it is drawn. */
export const Dialog = ({ title, label = String(title), onClose, children, foot, style }: Props) => (
  <Layer label={label} onClose={onClose}>
    <div class="dialog-shade" style={style?.overlay}>
      <section class="dialog" style={style?.content}>
        <header class="dialog-head">
          <h2 class="dialog-title">{title}</h2>
          <BarIcon label="Close" icon={X} onClick={onClose} />
        </header>
        <div class="dialog-body fields">{children}</div>
        {foot && <footer class="dialog-foot">{foot}</footer>}
      </section>
    </div>
  </Layer>
);
