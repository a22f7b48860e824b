/**
 * An element that a list is drawn into, whether or not the element is in the page. So the list keeps all that the
 * user left it with, and shows it again at once.
 */
export class KeptPage {
  readonly element = Object.assign(document.createElement('div'), { className: 'fill' });
  private scrolled = 0;

  constructor() {
    this.element.addEventListener('scroll', () => this.notePlace(), { capture: true, passive: true });
  }

  /** Given as `ref` to the element that shows the page. */
  readonly hold = (slot: HTMLElement | null): void => {
    if (!slot) return;
    slot.append(this.element);
    // Other rows are to come.
    if (!this.row) this.scrolled = 0;
    if (this.list && this.scrolled > 0) this.list.scrollTop = this.scrolled;
  };

  /** For a new visit. */
  showTop(): void {
    this.scrolled = 0;
    this.list?.scrollTo(0, 0);
  }

  /** Out of the page the browser forgets how far the list was scrolled, and how high the rows out of sight are. */
  private notePlace(): void {
    const { list, row } = this;
    this.scrolled = list?.scrollTop ?? 0;
    if (row) this.element.style.setProperty('--row', `${row.getBoundingClientRect().height}px`);
  }

  private get list(): Element | null {
    return this.element.querySelector('.infinite-scroll');
  }

  private get row(): Element | null {
    return this.element.querySelector('.row');
  }
}
