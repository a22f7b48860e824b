import type { FieldDefinition } from '../../lib/state_machine/types';
import { longForm } from './definition';

/**
 * The same fields written out by hand, with nothing behind them but a note of what was typed, and boxes that show
 * their neighbours: what the browser itself takes for a form of this length.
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
  const draw = ({ id, label, type }: FieldDefinition) =>
    `<p id="${id}"><label>${label} ${controls[type]}</label></p>`;

  const page = document.createElement('form');
  const shown = definitions.filter(({ state }) => state === 'on');
  page.innerHTML = shown.map(draw).join('');
  const typed = new Map<EventTarget | null, string>();
  page.addEventListener('input', ({ target }) => {
    const input = target as HTMLInputElement;
    typed.set(input, input.value);
    const box = input.closest('p');
    const source = definitions.find(({ id }) => id === box?.id);
    const neighbour = definitions.find(({ id }) => source?.transitions?.[0]?.target?.includes(id));
    if (!neighbour) return;
    if (input.checked) box?.insertAdjacentHTML('beforebegin', draw(neighbour));
    else document.getElementById(neighbour.id)?.remove();
  });
  document.body.replaceChildren(page);
}
