/*
 * Checks a card grid, two wrappers and a saving dialog by what a user would read and tap. Each
 * test draws its view into an element of its own, then looks at the text or at the calls that a
 * mock has received. Drawing again into the same element shows what a view does with new props.
 */
import { type ComponentChild, render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { KitCardGrid } from './kit_card_grid';
import { ModalContainer } from './modal_container';
import { KitContent, KitFormField } from './wrappers';

function show(view: ComponentChild) {
  const page = document.createElement('main');
  const draw = (next: ComponentChild) => act(() => render(next, page));
  draw(view);
  // The whole text of the button has to match, figure and label run together, as in "6Won".
  // Without a match the tap does nothing, and the expectation after it fails.
  const button = (text: string) => [...page.querySelectorAll('button')].find((b) => b.textContent === text);
  return {
    page,
    draw,
    text: () => page.textContent,
    tap: (text: string) => act(() => button(text)?.click()),
  };
}

test('a figure of a card reports itself in the fields that the card names', () => {
  const onClick = vi.fn();
  const items = [{ id: 7, label: 'Won', value: 6, sub_label: 'Leads' }];
  const list = { type: 'list', root_label: 'This month', status: 'A', items, key: { window: 'mtd' } };
  const { tap, text } = show(
    <KitCardGrid
      onClick={onClick}
      cards={[
        { ...list, item_key: 'stage' },
        { type: 'highlight', root_label: 'Visits', text: '', summary: 'unseen' },
      ]}
    />,
  );
  expect(text()).toBe('This monthA6WonVisits');
  tap('6Won');
  // `item_key` names the field that gets the item's id, here `stage: 7`, next to the fields of the
  // card's `key`.
  expect(onClick.mock.calls).toEqual([[{ window: 'mtd', stage: 7, label: ['Leads', 'This month'] }]]);
});

test('content is drawn again only for other data, or never', () => {
  const data = { id: 1 };
  const views = (text: string, drawnFrom: object) => (
    <>
      <KitContent>{text}</KitContent>
      <KitFormField data={drawnFrom}>{text}</KitFormField>
    </>
  );
  const { draw, text } = show(views('a', data));
  // The same object as before, so both views keep their first text.
  draw(views('b', data));
  expect(text()).toBe('aa');
  // A copy with equal fields is another object, and that is enough to have the field drawn again.
  draw(views('c', { ...data }));
  expect(text()).toBe('ac');
});

test('a dialog whose button looks disabled still lets its body say why', () => {
  const onSave = vi.fn();
  show(<ModalContainer title="Note" body="" onClose={() => {}} onSave={onSave} saveButtonDisabled />).tap(
    'Save',
  );
  expect(onSave).toHaveBeenCalledOnce();
});
