const PICKED_NOT_TYPED = ['date', 'datetime-local', 'checkbox', 'radio'];

/** Keeps the text box being typed into in sight when the phone's keyboard takes half of the screen. */
export function keepFocusInView(): void {
  const scroll = () => {
    const focused = document.activeElement;
    if (!isTypedInto(focused)) return;
    const withName = focused.closest('label') ?? focused;
    setTimeout(() => withName.scrollIntoView({ behavior: 'smooth', block: 'start' }));
  };
  window.addEventListener('mouseup', scroll);
  window.addEventListener('resize', scroll);
}

function isTypedInto(element: Element | null): element is HTMLElement {
  if (element instanceof HTMLTextAreaElement) return true;
  return (
    element instanceof HTMLInputElement &&
    !PICKED_NOT_TYPED.includes(element.type) &&
    element.dataset.noAndroidScroll !== 'true'
  );
}
