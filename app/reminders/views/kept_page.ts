/**
 * An element that a list is drawn into, whether or not the element is in the page. So the list keeps all that the
 * user left it with, and shows it again at once.
 */
export class KeptPage {
  readonly element = Object.assign(document.createElement('div'), { className: 'fill' });
  private scrolled = 0;

  /** Given as `ref` to the element that shows the page. */
  readonly hold = (slot: HTMLElement | null): void => {
    const list = this.element.querySelector('.infinite-scroll');
    const row = this.element.querySelector('.row');
    if (!slot) {
      this.scrolled = list?.scrollTop ?? 0;
      // The browser forgets how high the rows out of sight are, and with it where in the list the user was.
      if (row) this.element.style.setProperty('--row', `${row.getBoundingClientRect().height}px`);
      return;
    }
    slot.append(this.element);
    if (list && row) list.scrollTop = this.scrolled;
  };
}
