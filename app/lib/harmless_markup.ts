import DOMPurify from 'dompurify';

/** Styles by which text is formatted. All others could reach beyond the text. */
const TEXT_STYLES = [
  'color',
  'background-color',
  'font-weight',
  'font-style',
  'text-decoration',
  'text-align',
];

const purifier = DOMPurify(window);
purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element instanceof HTMLElement) keepTextStyles(element);
});

/** Markup from outside, for a text that is read or edited. It can do nothing, and keeps to its own place. */
export function harmless(markup: string): DocumentFragment {
  const text = purifier.sanitize(markup, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'audio', 'video'],
    FORBID_ATTR: ['id', 'class', 'name'],
    RETURN_DOM_FRAGMENT: true,
  });
  return text ?? new DocumentFragment();
}

function keepTextStyles(element: HTMLElement): void {
  const styles = TEXT_STYLES.map((name) => [name, element.style.getPropertyValue(name)]);
  element.removeAttribute('style');
  for (const [name = '', value = ''] of styles) element.style.setProperty(name, value);
}
