import { expect, test, vi } from 'vitest';
import { openInBrowser, safeAddress } from './browser';

test.each([
  'https://docs.example.com/guide.pdf?page=2#top',
  'http://docs.example.com/',
  'mailto:help@example.com',
  'tel:+919840012345',
  'sms:+919840012345',
])('%s may be opened', (address) => {
  expect(safeAddress(address)).toBe(address);
});

test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  'java\nscript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'file:///sdcard/secret',
  'intent://scan/#Intent;end',
  'https://',
  ' ',
  '',
  null,
  undefined,
])('%j is never opened', (address) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const assign = vi.spyOn(location, 'assign').mockReturnValue();
  openInBrowser(address);
  expect(open).not.toHaveBeenCalled();
  expect(assign).not.toHaveBeenCalled();
});

test('pages open in the system browser, other addresses in the app that the phone has for them', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const assign = vi.spyOn(location, 'assign').mockReturnValue();
  openInBrowser('https://docs.example.com/');
  expect(open).toHaveBeenCalledWith('https://docs.example.com/', '_system', expect.any(String));
  expect(assign).not.toHaveBeenCalled();

  openInBrowser('tel:+919840012345');
  expect(assign).toHaveBeenCalledWith('tel:+919840012345');
  expect(open).toHaveBeenCalledTimes(1);
});
