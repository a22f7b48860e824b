import { deviceStorage } from '../lib/storage';

type Key = 'url' | 'nsUrl' | 'headers' | 'registration_token' | 'ns_user_auth_token';

const keyOf = (key: Key): string => `zeb_notification_client.${key}`;

/** What the push client remembers between runs, under its own part of the phone's storage. */
export const config = {
  /** Records are kept as JSON. */
  save(key: Key, value: string | Readonly<Record<string, unknown>>): void {
    deviceStorage.setItem(keyOf(key), typeof value === 'string' ? value : JSON.stringify(value));
  },
  get: (key: Key): string | null => deviceStorage.getItem(keyOf(key)),
  remove: (key: Key): void => deviceStorage.removeItem(keyOf(key)),
};
