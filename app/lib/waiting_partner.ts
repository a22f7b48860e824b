import { protectedStorage } from '../platform/protected_storage';
import { deviceStorage, readFlag } from './storage';

/** What signs a partner in who has given the one-time password, as soon as the server approves of it. */
export interface RegistrationRecord {
  readonly email_id: string | null;
  readonly mobile_no: string | null;
  readonly lead_code?: string;
  readonly otp: string | null;
}

const RECORD = 'registeredPartnerDetails';
const WAITS = 'partnerWaitingForLogin';
const MESSAGE = 'partnerWaitMsg';
const TRIED = 'partnerTriedLogin';
const REFUSED = 'partnerRefused';

/** Keeps on the phone that somebody waits for approval, so that a restart finds the waiting page again. */
export const waitingPartner = {
  async record(): Promise<RegistrationRecord | undefined> {
    try {
      return JSON.parse((await protectedStorage.getItem(RECORD)) ?? '') ?? undefined;
    } catch {
      return undefined;
    }
  },

  /** Tells whether the record was kept. */
  keepRecord: (record: RegistrationRecord): Promise<boolean> =>
    protectedStorage.setItem(RECORD, JSON.stringify(record)),

  noteAnswer({ message = '', status }: { message?: string; status?: string }): void {
    deviceStorage.setItem(WAITS, 'true');
    deviceStorage.setItem(MESSAGE, message);
    deviceStorage.setItem(REFUSED, String(status === 'failure'));
  },

  noteRetry: () => deviceStorage.setItem(TRIED, 'true'),

  message: () => deviceStorage.getItem(MESSAGE),
  hasRetried: () => readFlag(deviceStorage, TRIED),
  isRefused: () => readFlag(deviceStorage, REFUSED),

  /** For when somebody signs in or out: what is kept would sign the partner in, whoever holds the phone. */
  async forget(): Promise<void> {
    for (const key of [WAITS, MESSAGE, TRIED, REFUSED]) deviceStorage.removeItem(key);
    await protectedStorage.removeItem(RECORD);
  },
};
