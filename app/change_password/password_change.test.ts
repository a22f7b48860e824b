/*
 * Runs `messageFor` over a table of typed passwords and compares the messages for the three inputs
 * at once. The order of its checks matters: an empty input is reported before anything else, and a
 * repeated password before a short one.
 */
import { expect, test } from 'vitest';
import { messageFor } from './password_change';

const REQUIRED = 'This field is required.';
const SAME = 'Current and new passwords cannot be same.';
const SHORT = 'Password should be minimum of 8 characters.';
const DIFFERENT = 'Confirm password should be same as New password.';

// 'monsoon' has 7 letters, so the second row breaks two rules and gets only the first message.
test.each([
  ['', '', '', [REQUIRED, REQUIRED, REQUIRED]],
  ['monsoon', 'monsoon', 'monsoon', [undefined, SAME, undefined]],
  ['monsoon', 'seven77', 'seven77', [undefined, SHORT, undefined]],
  ['monsoon', 'eight888', 'eight88', [undefined, undefined, DIFFERENT]],
  ['monsoon', 'eight888', '', [undefined, undefined, REQUIRED]],
  ['monsoon', '', 'eight888', [undefined, REQUIRED, DIFFERENT]],
  ['monsoon', 'eight888', 'eight888', [undefined, undefined, undefined]],
])('current "%s", new "%s", confirmed "%s"', (current_password, new_password, confirm_password, messages) => {
  const change = { username: 'kavya', current_password, new_password, confirm_password };
  expect(messageFor('username', change)).toBeUndefined();
  expect([
    messageFor('current_password', change),
    messageFor('new_password', change),
    messageFor('confirm_password', change),
  ]).toEqual(messages);
});
