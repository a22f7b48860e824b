import { showPlace } from '../../lib/views/kept_place';

/**
 * An element that a list is drawn into, whether or not the element is in the page. So the list keeps all that the
 * user left it with, and shows it again at once.
 */
export class KeptPage {
  readonly element = Object.assign(document.createElement('div'), { className: 'fill' });

  /** Given as `ref` to the element that shows the page. */
  readonly hold = (slot: HTMLElement | null): void => {
    if (!slot) return;
    slot.append(this.element);
    const list = this.element.querySelector('.infinite-scroll');
    if (list) showPlace(list);
  };
}
