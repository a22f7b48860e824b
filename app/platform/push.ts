import { type Answer, askPhone, tellPhone } from './answer';
import type { PushMessage } from './bridge';

export type { PushMessage };

/** The device's current push token. */
export const pushToken = (): Promise<Answer<string>> =>
  askPhone(window.FCMPlugin, (plugin, done, fail) => plugin.getToken(done, fail));

let newest: ((message: PushMessage) => void) | undefined;

/** Hands on every push message. A later handler takes the place of the earlier one. */
export function onPushMessage(handler: (message: PushMessage) => void): void {
  // Whether the phone itself replaces a handler or adds one differs, so the replaced ones stay silent here.
  const deliver = (message: PushMessage) => {
    if (newest === deliver) handler(message);
  };
  newest = deliver;
  tellPhone(window.FCMPlugin, (plugin) => plugin.onNotification?.(deliver));
}

/** For the plugins that talk to the notification service themselves: where it is, and as whom. */
export const givePushServiceAddress = (address: string): void =>
  tellPhone(window.FCMPlugin, (plugin) => plugin.setServiceUrl?.(address));

export const givePushUserToken = (token: string): void =>
  tellPhone(window.FCMPlugin, (plugin) => plugin.setUserToken?.(token));
