import { askPhone } from './answer';

/** Shows a message until the user closes it. Without a button label the dialog uses its own. */
export async function showAlert(
  message: string,
  { title, button }: { title: string; button?: string },
): Promise<void> {
  const native = navigator.notification;
  if (!native) {
    window.alert(message);
    return;
  }
  await askPhone<typeof native, void>(native, (dialogs, done) => dialogs.alert(message, done, title, button));
}

/** Tells whether the user chose the first button. */
export async function askToConfirm(
  message: string,
  { title, okLabel, cancelLabel }: { title: string; okLabel: string; cancelLabel: string },
): Promise<boolean> {
  const native = navigator.notification;
  if (!native) return window.confirm(message);
  const answer = await askPhone<typeof native, number>(native, (dialogs, done) =>
    dialogs.confirm(message, done, title, [okLabel, cancelLabel]),
  );
  return answer.ok && answer.value === 1;
}
