import { askPhone } from './answer';
import type { NativeDialogs } from './bridge';

const nativeDialogs = () => navigator.notification;

/** Shows a message until the user closes it. Without a button label the dialog uses its own. */
export async function showAlert(
  message: string,
  { title, button }: { title: string; button?: string },
): Promise<void> {
  if (!nativeDialogs()) {
    window.alert(message);
    return;
  }
  await askPhone<NativeDialogs, void>(nativeDialogs, (dialogs, done) =>
    dialogs.alert(message, done, title, button),
  );
}

/** Tells whether the user chose the first button. */
export async function askToConfirm(
  message: string,
  { title, okLabel, cancelLabel }: { title: string; okLabel: string; cancelLabel: string },
): Promise<boolean> {
  if (!nativeDialogs()) return window.confirm(message);
  const answer = await askPhone<NativeDialogs, number>(nativeDialogs, (dialogs, done) =>
    dialogs.confirm(message, done, title, [okLabel, cancelLabel]),
  );
  return answer.ok && answer.value === 1;
}
