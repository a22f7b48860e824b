import { render } from 'preact';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { deviceStorage } from '../../lib/storage';
import { demandsOn, inputWith, type LoginState, stateFrom } from '../models/login_state';
import { LoginForm } from './login_form';

const triggered = vi.fn();
let page: HTMLElement;

beforeEach(() => {
  localStorage.clear();
  localStorage.setItem('fieldDesk.user', 'kavya');
  page = document.createElement('main');
  document.body.replaceChildren(page);
  triggered.mockReset();
  BUS.bind(events.login.perform, () => triggered('log in'));
  BUS.bind(events.login.generateOTP, () => triggered('one-time password'));
  BUS.bind(events.login.forgotPassword, () => triggered('reset'));
  BUS.bind(events.ui.alert, (message) => triggered(message));
  BUS.bind(events.ui.confirm, (_message, title, onConfirm) => {
    triggered(title);
    onConfirm?.();
  });
});

afterEach(() => {
  Object.assign(navigator, { connection: undefined });
  const { login, ui } = events;
  const bound: string[] = [login.perform, login.generateOTP, login.forgotPassword, ui.alert, ui.confirm];
  for (const name of bound) BUS.unbind(name);
});

function show(changes: Partial<LoginState>): void {
  render(<LoginForm authInfo={{ ...stateFrom(deviceStorage), ...changes }} />, page);
}

const inputs = () => [...document.querySelectorAll('input')].map((input) => input.placeholder);
const control = (text: string) =>
  [...document.querySelectorAll<HTMLButtonElement>('button, a')].find((found) => found.textContent === text);
const tap = async (text: string) => {
  control(text)?.click();
  await new Promise((resolve) => setTimeout(resolve));
};

const filled = { user: inputWith('user', 'kavya'), password: inputWith('password', 'monsoon') };

test.each([
  ['the remembered user', 'false', 'kavya', ['Username', 'Password']],
  ['another user', 'false', 'farhan', ['Username', 'Password', 'OTP']],
  ['the remembered user without a password', 'true', 'kavya', ['Username', 'OTP']],
  [
    'another user where the remembered one needs no password',
    'true',
    'kavy',
    ['Username', 'Password', 'OTP'],
  ],
])('%s fills in what the server asks for', (_who, passwordHidden, name, shown) => {
  localStorage.setItem('passwordHidden', passwordHidden);
  const typed = {
    user: inputWith('user', name),
    password: inputWith('password', shown.includes('Password') ? 'monsoon' : null),
    ...demandsOn(name, deviceStorage),
  };
  const needsOtp = shown.includes('OTP');
  show(typed);
  expect(inputs()).toEqual(shown);
  expect(control('Login')?.disabled).toBe(needsOtp);
  expect(Boolean(control('Generate OTP'))).toBe(needsOtp);

  show({ ...typed, otp: inputWith('otp', '12345') });
  expect(control('Login')?.disabled).toBe(false);
  show({ ...typed, otp: inputWith('otp', '12345'), loginInProgress: true });
  expect(control('Login')?.disabled).toBe(true);
});

test('an input is marked once it was put in wrongly or left empty', async () => {
  const marks = () => [...document.querySelectorAll('[title]')].map((mark) => mark.getAttribute('title'));
  show({ otpRequired: true });
  expect(marks()).toEqual([]);
  const password = document.querySelector<HTMLInputElement>('[placeholder=Password]');
  password?.focus();
  password?.blur();
  await new Promise((resolve) => setTimeout(resolve));
  expect(marks()).toEqual(['This field is required']);
  show({ otpRequired: true, otp: inputWith('otp', '123456') });
  expect(marks()).toHaveLength(2);
});

test('nothing is sent without a network', async () => {
  show({ ...filled, otp: inputWith('otp', '12345'), otpRequired: true });
  await tap('Login');
  await tap('Generate OTP');
  Object.assign(navigator, { connection: { type: 'none' } });
  await tap('Login');
  await tap('Generate OTP');
  expect(triggered.mock.calls.flat()).toEqual([
    'log in',
    'one-time password',
    'You are not online',
    'You are not online',
  ]);
});

test('without the permission to read its SMS no password is asked for, and the user hears how to allow it', async () => {
  const refused = (_: string, done: (answer: { hasPermission: boolean }) => void) =>
    done({ hasPermission: false });
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (Linux; Android 14)');
  const permissions = { checkPermission: refused, requestPermission: refused };
  window.cordova = { plugins: { permissions } };
  show({ ...filled, otpRequired: true });
  await tap('Generate OTP');
  window.cordova = undefined;
  expect(triggered.mock.calls).toEqual([[expect.stringContaining("Allow it in your phone's settings")]]);
});

test('a password is reset for a named user who confirms it', async () => {
  show({ user: inputWith('user', ' ') });
  await tap('Forgot Password?');
  show(filled);
  await tap('Forgot Password?');
  expect(triggered.mock.calls.flat()).toEqual(['Invalid user name!', 'Reset password', 'reset']);
});
