import { md5 } from 'js-md5';
import { perUser } from '../context/present_user';

export interface Passwords {
  readonly current_password: string;
  readonly new_password: string;
  readonly confirm_password: string;
}

/** What the user has filled in. The names are those of the request. */
export interface PasswordChange extends Passwords {
  readonly username: string;
}

const NOTHING_TYPED: Passwords = { current_password: '', new_password: '', confirm_password: '' };
/** Milliseconds after the last letter in which the form can be left. Later, somebody else may hold the phone. */
const KEPT_FOR = 5 * 60_000;

let end: ReturnType<typeof setTimeout> | undefined;

/** What was typed before the user was called away, for instance by a message. It is never stored. */
const begun = perUser(() => ({ passwords: NOTHING_TYPED }));

export const begunPasswords = (): Passwords => begun().passwords;

export function keepPasswords(passwords: Passwords): void {
  const kept = begun();
  kept.passwords = passwords;
  clearTimeout(end);
  end = setTimeout(() => {
    kept.passwords = NOTHING_TYPED;
  }, KEPT_FOR);
}

const SHORTEST = 8;

/** What is wrong with one input, if anything. */
export function messageFor(input: keyof PasswordChange, change: PasswordChange): string | undefined {
  const value = change[input];
  if (!value) return 'This field is required.';
  if (input === 'new_password') {
    if (value === change.current_password) return 'Current and new passwords cannot be same.';
    if (value.length < SHORTEST) return 'Password should be minimum of 8 characters.';
  }
  if (input === 'confirm_password' && value !== change.new_password) {
    return 'Confirm password should be same as New password.';
  }
  return undefined;
}

/** What the server gets to know. Passwords travel as the digest that it compares. */
export function passwordForm(change: PasswordChange): FormData {
  const form = new FormData();
  form.append('username', change.username);
  form.append('current_password', md5(change.current_password));
  form.append('new_password', md5(change.new_password));
  form.append('confirm_password', md5(change.confirm_password));
  return form;
}
