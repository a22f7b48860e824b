import { X } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BarIcon } from './bar_icon';
import { Layer } from './layer';

interface Props {
  title: string;
  onClose: () => void;
  children: ComponentChildren;
  /** The buttons under the content. */
  foot?: ComponentChildren;
}

/** A box in the middle of the screen, over the page, for as long as it is drawn. */
export const Dialog = ({ title, onClose, children, foot }: Props) => (
  <Layer label={title} onClose={onClose}>
    <div class="dialog-shade">
      <section class="dialog">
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
