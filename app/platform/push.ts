import { type Answer, askPhone, tellPhone } from './answer';
import type { PushMessage } from './bridge';

export type { PushMessage };

const pushPlugin = () => window.FCMPlugin;

/** The device's current push token. Some plugins want to know before where the notification service is. */
export const pushToken = (serviceAddress: string): Promise<Answer<string>> =>
  askPhone(pushPlugin, (plugin, done, fail) => {
    plugin.setServiceUrl?.(serviceAddress);
    plugin.getToken(done, fail);
  });

let newest: ((message: PushMessage) => void) | undefined;

/** Hands on every push message. A later handler takes the place of the earlier one. */
export function onPushMessage(handler: (message: PushMessage) => void): void {
  // Whether the phone itself replaces a handler or adds one differs, so the replaced ones stay silent here.
  const deliver = (message: PushMessage) => {
    if (newest === deliver) handler(message);
  };
  newest = deliver;
  tellPhone(pushPlugin(), (plugin) => plugin.onNotification?.(deliver));
}

/** For the plugins that talk to the notification service themselves: as whom. */
export const givePushUserToken = (token: string): void =>
  tellPhone(pushPlugin(), (plugin) => plugin.setUserToken?.(token));
