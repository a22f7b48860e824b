import { md5 } from 'js-md5';
import type { Outcome } from '../lib/outcome';
import { request } from '../lib/request';

/** What the user has filled in. The names are those of the request. */
export interface PasswordChange {
  readonly username: string;
  readonly current_password: string;
  readonly new_password: string;
  readonly confirm_password: string;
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

/** Asks the server for the change. Passwords travel as the digest that it compares. */
export function sendPasswordChange(change: PasswordChange): Promise<Outcome<{ message?: string } | null>> {
  const form = new FormData();
  form.append('username', change.username);
  form.append('current_password', md5(change.current_password));
  form.append('new_password', md5(change.new_password));
  form.append('confirm_password', md5(change.confirm_password));
  return request('/vantro/change_password.php', { method: 'POST', form });
}
