import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { currentSession } from '../context/session';
import { closeMenu } from '../lib/sidebar/close_menu';
import type { DeviceInformation } from '../platform/bridge';
import { device } from '../platform/device';
import { onDeviceReady } from '../platform/lifecycle';
import { givePushUserToken, onPushMessage, type PushMessage, pushToken } from '../platform/push';
import { apiContext, currentAppVersion } from '../settings';
import { config } from './config';
import { notificationServer, send } from './service';

/** The signed-in user, for whom the phone is registered. */
export interface PushUser {
  readonly authToken: string | null;
  /** The device key. */
  readonly key: string | null;
  readonly mobileNumber: string | null;
}

/** Registers the user for whom the app was ready before the phone's services were. */
let early: () => unknown = () => {};
onDeviceReady(() => early());

/** Registers the phone for the user's push messages, and has each of them reload the inbox. */
export async function initNotification(bus: EventBus, user: PushUser): Promise<void> {
  const phone = device();
  if (!phone) {
    early = () => isSignedIn(user) && initNotification(bus, user);
    return;
  }
  if (!user.authToken) return;
  if (!(await register(phone, user))) return;
  bus.trigger(events.notifications.load);
  onPushMessage((message) => receive(bus, message));
}

/** What a session has brought ends with it: its credentials, and the token that opens its user's inbox. */
export function forgetCredentials(): void {
  for (const key of ['headers', 'ns_user_auth_token'] as const) config.remove(key);
}

async function register(phone: DeviceInformation, user: PushUser): Promise<boolean> {
  const url = `${apiContext}/vantro/register_device.php`;
  const headers = { authtoken: user.authToken ?? '', key: user.key ?? '', currentversion: currentAppVersion };
  config.save('url', url);
  config.save('nsUrl', notificationServer);
  config.save('headers', headers);

  const token = await pushToken(notificationServer);
  if (!token.ok || !token.value || !isSignedIn(user)) return false;
  config.save('registration_token', token.value);
  const answer = await send<{ user_auth_token?: string }>(url, {
    method: 'POST',
    headers,
    json: {
      token: token.value,
      ref_number: user.mobileNumber,
      device_id: phone.uuid,
      platform: phone.platform.toUpperCase(),
    },
  });
  const userToken = answer.ok ? answer.value?.user_auth_token : undefined;
  if (!userToken || !isSignedIn(user)) return false;
  config.save('ns_user_auth_token', userToken);
  givePushUserToken(userToken);
  return true;
}

/** The answer may come after the user has signed out, or for the last user when the next is there already. */
const isSignedIn = ({ authToken }: PushUser): boolean => currentSession()?.authenticationToken === authToken;

function receive(bus: EventBus, { wasTapped, not_id }: PushMessage): void {
  if (!currentSession()?.loggedIn) return;
  // Whoever is led to the inbox sees the new message, and not the one that was opened last.
  const openInbox = () => {
    bus.trigger(events.notifications.load, true);
    bus.trigger(closeMenu);
    bus.trigger(events.ui.route, '/notifications');
  };
  if (wasTapped) {
    openInbox();
    return;
  }
  bus.trigger(events.notifications.load);
  if (not_id && device()?.platform.toLowerCase() === 'ios') {
    bus.trigger(events.ui.confirm, 'You have a new Notifications, Press OK to view', undefined, openInbox);
  }
}
