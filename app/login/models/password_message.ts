import { otpConfirmationString, otpSender } from '../../lib/app_defaults';
import { startReadingSms, stopReadingSms, type TextMessage } from '../../platform/sms_inbox';
import { AUTO_READ_SECONDS } from './login_state';

const PASSWORD_IN_MESSAGE = new RegExp(otpConfirmationString);

/** Waits for the SMS that brings a one-time password, for a minute at most. */
export class PasswordMessage {
  private waiting = false;
  private end: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly received: (password: string) => void) {}

  /** Whatever is left of an earlier wait, a new one has its whole minute. */
  await(): void {
    this.stop();
    this.waiting = true;
    this.end = setTimeout(() => this.stop(), AUTO_READ_SECONDS * 1000);
    startReadingSms((message) => this.read(message));
  }

  stop(): void {
    if (!this.waiting) return;
    clearTimeout(this.end);
    this.waiting = false;
    stopReadingSms();
  }

  private read({ sender, body }: TextMessage): void {
    const password = sender.endsWith(otpSender) ? PASSWORD_IN_MESSAGE.exec(body)?.[1] : undefined;
    if (!this.waiting || password === undefined) return;
    this.stop();
    this.received(password);
  }
}
