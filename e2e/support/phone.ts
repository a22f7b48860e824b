import type { Page } from '@playwright/test';
import type { PushMessage } from '../../app/platform/bridge';

/** A phone's web view names itself like this; `test.use({ userAgent })` has the app take the browser for one. */
export const userAgent = 'Mozilla/5.0 (Linux; Android 14) Mobile';

declare global {
  interface Window {
    receivePush?: (message: PushMessage) => void;
  }
}

/**
 * Has the browser play a phone that push messages can be sent to. The app is started by a tap on `opensWith`, if
 * there is such a message.
 */
export async function playPhone(
  page: Page,
  { platform = 'Android', opensWith }: { platform?: 'Android' | 'iOS'; opensWith?: PushMessage } = {},
): Promise<void> {
  await page.addInitScript(
    ([platform, first]) => {
      const done = (...values: unknown[]) => (values.at(-2) as () => void)();
      Object.assign(window, {
        device: { platform, uuid: 'phone-1', model: 'Test' },
        cookieMaster: { setCookieValue: done, clearCookies: (onDone: () => void) => onDone() },
        FCMPlugin: {
          getToken: (onToken: (token: string) => void) => onToken('push-token'),
          onNotification(receive: (message: PushMessage) => void) {
            window.receivePush = receive;
            if (first) receive(first);
          },
        },
      });
      document.addEventListener('DOMContentLoaded', () => document.dispatchEvent(new Event('deviceready')));
    },
    [platform, opensWith] as const,
  );
}

/** Sends a message to the running app, as soon as it listens. */
export async function sendPush(page: Page, message: PushMessage): Promise<void> {
  await page.waitForFunction(() => window.receivePush);
  await page.evaluate((message) => window.receivePush?.(message), message);
}
