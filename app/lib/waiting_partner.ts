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
const REGISTRATION = 'referral_partner.registration';
const AWAITS_PASSWORD = 'referral_partner.awaits_password';
const WAITS = 'partnerWaitingForLogin';
const MESSAGE = 'partnerWaitMsg';
const TRIED = 'partnerTriedLogin';
const REFUSED = 'partnerRefused';

async function read<T>(key: string): Promise<T | undefined> {
  try {
    return JSON.parse((await protectedStorage.getItem(key)) ?? '') ?? undefined;
  } catch {
    return undefined;
  }
}

/**
 * Keeps on the phone how far somebody has come who registers, and that somebody waits for approval, so that a restart
 * finds the same page again.
 */
export const waitingPartner = {
  record: () => read<RegistrationRecord>(RECORD),

  /** Tells whether the record was kept. */
  keepRecord: (record: RegistrationRecord): Promise<boolean> =>
    protectedStorage.setItem(RECORD, JSON.stringify(record)),

  /** The registration made last, which need not be that of whoever waits. */
  registration: <T extends object>() => read<T>(REGISTRATION),
  keepRegistration: (registration: object): Promise<boolean> =>
    protectedStorage.setItem(REGISTRATION, JSON.stringify(registration)),

  /** What the server has said to a registration: whether a one-time password is on its way. */
  noteRegistration: ({ status }: { status?: string }) =>
    deviceStorage.setItem(AWAITS_PASSWORD, String(status === 'success')),

  /** What it has said to the password. */
  noteAnswer({ message = '', status }: { message?: string; status?: string }): void {
    deviceStorage.removeItem(AWAITS_PASSWORD);
    deviceStorage.setItem(WAITS, 'true');
    deviceStorage.setItem(MESSAGE, message);
    deviceStorage.setItem(REFUSED, String(status === 'failure'));
  },

  noteRetry: () => deviceStorage.setItem(TRIED, 'true'),

  /** The page on which the registration goes on that was worked on last. */
  page(): string | undefined {
    if (readFlag(deviceStorage, AWAITS_PASSWORD)) return '/register/verify_otp';
    return readFlag(deviceStorage, WAITS) ? '/register/will_get_back' : undefined;
  },

  message: () => deviceStorage.getItem(MESSAGE),
  hasRetried: () => readFlag(deviceStorage, TRIED),
  isRefused: () => readFlag(deviceStorage, REFUSED),

  /** For when somebody signs in or out: what is kept would sign the partner in, whoever holds the phone. */
  async forget(): Promise<void> {
    for (const key of [AWAITS_PASSWORD, WAITS, MESSAGE, TRIED, REFUSED]) deviceStorage.removeItem(key);
    await Promise.all([RECORD, REGISTRATION].map(protectedStorage.removeItem));
  },
};
