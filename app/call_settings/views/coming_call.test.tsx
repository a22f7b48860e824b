import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import { ComingCall } from './coming_call';

test('a call that is being prepared is seen over a sheet, and still when that is closed', () => {
  const page = document.body.appendChild(document.createElement('div'));
  const sheet = document.body.appendChild(document.createElement('dialog'));
  sheet.open = true;
  const placeOfNote = () => {
    act(() => render(<ComingCall />, page));
    return document.querySelector('[aria-label="Calling"]')?.parentElement;
  };
  expect(placeOfNote()).toBe(sheet);
  sheet.remove();
  expect(placeOfNote()).toBe(document.body);
  act(() => render(null, page));
  expect(document.querySelector('[aria-label="Calling"]')).toBeNull();
});
