import { afterEach, expect, test, vi } from 'vitest';
import { askToConfirm, showAlert } from './dialogs';

const question = { title: 'Leave?', okLabel: 'Leave', cancelLabel: 'Stay' };

afterEach(() => {
  navigator.notification = undefined;
});

test('a phone shows its own dialogs, and only the first button confirms', async () => {
  const alert = vi.fn((_message: string, onClose: () => void) => onClose());
  let pressed = 0;
  const confirm = vi.fn((_message: string, onAnswer: (button: number) => void) => onAnswer(pressed));
  navigator.notification = { alert, confirm };

  await showAlert('Saved', { title: 'Info', button: 'Fine' });
  expect(alert).toHaveBeenCalledWith('Saved', expect.any(Function), 'Info', 'Fine');

  const answers: boolean[] = [];
  for (pressed of [1, 2, 0]) answers.push(await askToConfirm('Unsaved changes', question));
  expect(answers).toEqual([true, false, false]);
  expect(confirm).toHaveBeenCalledWith('Unsaved changes', expect.any(Function), 'Leave?', ['Leave', 'Stay']);
});

test('a plain browser shows the message alone', async () => {
  const alert = vi.fn();
  const confirm = vi.fn(() => true);
  Object.assign(window, { alert, confirm });

  await showAlert('Saved', { title: 'Info' });
  expect(alert).toHaveBeenCalledWith('Saved');
  expect(await askToConfirm('Unsaved changes', question)).toBe(true);
  confirm.mockReturnValue(false);
  expect(await askToConfirm('Unsaved changes', question)).toBe(false);
  expect(confirm).toHaveBeenCalledWith('Unsaved changes');
});
