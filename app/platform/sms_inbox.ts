import { askPhone, tellPhone } from './answer';
import type { SmsInboxPlugin } from './bridge';

export type TextMessage = { sender: string; body: string };

const SEPARATOR = '#$_';

const smsInbox = () => window.smsInboxPlugin;

/** Makes the phone's SMS inbox known as `smsInboxPlugin`. Called when the device is ready. */
export function publishSmsInbox(): void {
  try {
    window.smsInboxPlugin ??= window.cordova?.require?.('cordova/plugin/smsinboxplugin');
  } catch {
    // This phone has no such plugin: the user types what an SMS says.
  }
}

/** Hands on every text message that arrives from now on, until `stopReadingSms`. */
export function startReadingSms(onMessage: (message: TextMessage) => void): void {
  tellPhone(smsInbox(), (inbox) =>
    inbox.startReception(
      (text) => {
        const [sender = '', body] = String(text).split(SEPARATOR);
        if (body !== undefined) onMessage({ sender, body });
      },
      (error) => console.warn('Text messages can not be read:', error),
    ),
  );
}

/** Done once the phone has confirmed it, or has failed to. */
export async function stopReadingSms(): Promise<void> {
  await askPhone<SmsInboxPlugin, void>(smsInbox, (inbox, done, fail) => inbox.stopReception(done, fail));
}
