import { deviceStorage, readJson } from '../lib/storage';

type Key = 'url' | 'nsUrl' | 'headers' | 'registration_token' | 'ns_user_auth_token' | 'user';

const keyOf = (key: Key): string => `zeb_notification_client.${key}`;

/** What the push client remembers between runs, under its own part of the phone's storage. */
export const config = {
  /** Records are kept as JSON; without a value the key is removed. */
  save(key: Key, value: string | Readonly<Record<string, unknown>> | null | undefined): void {
    deviceStorage.removeItem(keyOf(key));
    if (value === null || value === undefined) return;
    deviceStorage.setItem(keyOf(key), typeof value === 'string' ? value : JSON.stringify(value));
  },
  get: (key: Exclude<Key, 'headers'>): string | null => deviceStorage.getItem(keyOf(key)),
  headers: (): Record<string, string> => readJson(deviceStorage, keyOf('headers'), {}),
};
