/*
 * Mounts a text box inside a Layer, fills it without leaving it, and sends a back button or Escape
 * event to the document. The sheet must be gone, and the mock must have had the text exactly once.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { useReportedInput } from './state_machine/views/typed_input';
import { Layer } from './views/layer';

const note = vi.fn();

const Note = () => <input {...useReportedInput<HTMLInputElement>('', ['leaving'], note)} />;

test.each<[string, Event]>([
  ['the phone’s back button', new Event('backbutton')],
  ['the Escape key', new KeyboardEvent('keydown', { key: 'Escape' })],
])('what was typed in a sheet counts when %s closes it', (_, event) => {
  // Both cases share the mock, so without this the second would also see the call of the first.
  note.mockClear();
  const page = document.body;
  const close = () => render(null, page);
  act(() =>
    render(
      <Layer label="Note" onClose={close}>
        <Note />
      </Layer>,
      page,
    ),
  );
  const input = page.querySelector('input') as HTMLInputElement;
  // closeTopmost leaves the text box before it runs the closer, so the box gets the focus first.
  input.focus();
  input.value = 'Closed on Tuesdays';
  act(() => void document.dispatchEvent(event));
  expect(page.querySelector('input')).toBeNull();
  expect(note.mock.calls).toEqual([['Closed on Tuesdays', 'leaving']]);
});
