/*
 * Tests the document and picture fields by putting files into their pickers and reading back the
 * reports and the page. The files are shared constants, and the reports are expected to hold them
 * next to addresses of pictures that the server already has.
 */
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { showForm } from './filled_form';

type Form = ReturnType<typeof showForm>;

const pdf = new File(['%PDF'], 'certificate.pdf', { type: 'application/pdf' });
const front = new File(['1'], 'front.png', { type: 'image/png' });
const back = new File(['2'], 'back.png', { type: 'image/png' });

/**
 * Stands in for the file dialog. An input's `files` takes no plain array by assignment, so the
 * property is redefined on the element; `configurable` lets the same picker be given another file
 * later.
 */
function pick(form: Form, name: string, file: File): void {
  const picker = form.find(name);
  Object.defineProperty(picker, 'files', { value: [file], configurable: true });
  act(() => void picker.dispatchEvent(new Event('change', { bubbles: true })));
}

test('documents are added one after the other, the same one twice too, and removed again', () => {
  const form = showForm({ papers: { type: 'file', label: 'Papers' } });
  expect(form.text()).toContain('No Document');
  pick(form, 'Add', pdf);
  pick(form, 'Add', pdf);
  expect(form.page.querySelectorAll('li')).toHaveLength(2);
  // Both entries have the same button name, and `tap` takes the first match. Removing the last
  // entry reports null, not an empty list.
  form.tap('Remove certificate.pdf');
  form.tap('Remove certificate.pdf');
  expect(form.reports()).toEqual([
    ['papers', [pdf]],
    ['papers', [pdf, pdf]],
    ['papers', [pdf]],
    ['papers', null],
  ]);
});

test('pictures are shown from the phone and from the server, and the right one is removed', () => {
  // Gives each picked file an address made from its name, so that the sources below can be told
  // apart.
  const address = vi
    .spyOn(URL, 'createObjectURL')
    .mockImplementation((file) => `blob:${(file as File).name}`);
  const form = showForm({ shop: { type: 'image_upload', value: ['https://pictures.example/sign.png'] } });
  expect(form.text()).toContain('Image Upload');
  pick(form, 'Add picture', front);
  pick(form, 'Add picture', back);
  const shown = () => [...form.page.querySelectorAll('img')].map(({ src }) => src);
  expect(shown()).toEqual(['https://pictures.example/sign.png', 'blob:front.png', 'blob:back.png']);

  // The pictures count as loaded before one is removed, and the remaining ones must still show the
  // right addresses afterwards.
  for (const picture of form.page.querySelectorAll('img')) {
    act(() => void picture.dispatchEvent(new Event('load')));
  }
  // Names count from 1 and include the server's picture, so picture 2 is `front`.
  form.tap('Remove picture 2');
  expect(form.reports().at(-1)).toEqual(['shop', ['https://pictures.example/sign.png', back]]);
  expect(shown()).toEqual(['https://pictures.example/sign.png', 'blob:back.png']);
  expect(address).toHaveBeenCalled();
});

test('a field for a single picture takes no second one', () => {
  const form = showForm({ shop: { type: 'image_upload', label: 'Shop', upload_support: 'single' } });
  pick(form, 'Add picture', front);
  // `find` throws when no control has the name, which shows that the picker is gone. Emptying the
  // field brings it back.
  expect(() => form.find('Add picture')).toThrow();
  form.change((model) => model.autoSave('shop', null));
  expect(form.find('Add picture')).toBeDefined();
});
