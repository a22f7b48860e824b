import { settings } from '../settings';

export * from './dates';
export { errorText } from './outcome';
export * from './phone';
export * from './values';

/** Milliseconds that a list waits after the last change of a search text before it asks the server. */
export const searchDebounceInterval = 800;

/** The product code by which the connected services know this app. */
export const appID = '702';
/** Address of a connected service; a customer id, or "accounts", takes the place of "<customerId>". */
export const CONNECT_URL = `https://<customerId>.${settings.connectDomain}`;

/** The message that brings a one-time password; its group is the password. */
export const otpConfirmationString = 'Hello, Your OTP for Lumora app is (\\d*) - Corvane';
/** What the sender of that message ends with. */
export const otpSender = 'KVRTEL';

let taskManagerAddress = CONNECT_URL;

/** The task server's base address. The log-in names it, so read it whenever a request is built. */
export const taskManagerUrl = (): string => taskManagerAddress;

export function setTaskManagerUrl(address: string): void {
  taskManagerAddress = address;
}
