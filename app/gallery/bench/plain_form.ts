import { longForm } from './definition';

/**
 * The same fields written out by hand, with nothing behind them but a note of what was typed: what the browser
 * itself takes for a form of this length.
 */
export function openPlainForm(size: number): void {
  const { definitions = [], local = {} } = longForm(size);
  const options = (local.choices as { id: string; name: string }[])
    .map(({ id, name }) => `<option value="${id}">${name}</option>`)
    .join('');
  const controls: Record<string, string> = {
    text_block: '<textarea rows="1"></textarea>',
    local: `<select>${options}</select>`,
    number: '<input type="number">',
    boolean: '<input type="checkbox">',
  };
  const fields = definitions.map(({ label, type }) => `<p><label>${label} ${controls[type]}</label></p>`);
  const page = document.createElement('form');
  page.innerHTML = fields.join('');
  const typed = new Map<EventTarget | null, string>();
  page.addEventListener('input', ({ target }) => typed.set(target, (target as HTMLInputElement).value));
  document.body.replaceChildren(page);
}
