import { act } from 'preact/test-utils';
import { expect } from 'vitest';
import type { CompositeModel } from '../state_machine/plugins/composite_type';
import { showForm } from '../state_machine/views/filled_form';

/** A form on the page that has one field with lines, to be filled in through their panels. */
export function showLines<Field extends CompositeModel & { getData(): unknown }>(
  id: string,
  type: string,
  local: Record<string, unknown> = {},
) {
  // Each test has a form of its own, which knows nothing of what others have left unsaved.
  const custId = expect.getState().currentTestName;
  const form = showForm({ [id]: { type } }, { local, custId });
  const controls = (role: string) => [...form.page.querySelectorAll<HTMLElement>(`[role=${role}]`)];
  /** Opens one of the selects with search that are in sight. */
  const open = (place: number) => act(() => controls('combobox')[place]?.click());
  return {
    ...form,
    edit: (edit: (field: Field) => void) => form.model.change<Field>(id, edit),
    isValid: () => form.model.getState().validations.model,
    data: () => (form.model.getElement(id) as Field).getData(),
    pick(option: string, place = 0) {
      open(place);
      act(() =>
        controls('option')
          .find(({ textContent }) => textContent === option)
          ?.click(),
      );
    },
    offered() {
      open(0);
      const names = controls('option').map(({ textContent }) => textContent);
      form.tap('Close');
      return names;
    },
    /** The panels' titles, with a "+" before those that are open. */
    panels: () =>
      [...form.page.querySelectorAll('.card-head')].map((head) => {
        const title = head.querySelector('.card-title')?.textContent ?? '';
        return head.getAttribute('aria-expanded') === 'true' ? `+${title}` : title;
      }),
  };
}
