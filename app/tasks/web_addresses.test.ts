/*
 * Checks which address, if any, is taken from a text.
 */
import { expect, test } from 'vitest';
import { webAddressIn } from './web_addresses';

// A first name of two letters, as in "ab.example", is not matched; one letter or at least three
// are.
test.each([
  ['https://learn.example/gst?level=2', 'https://learn.example/gst?level=2'],
  ['Watch www.learn.example/gst first', 'https://www.learn.example/gst'],
  ['Read http://www.learn.example/a, then http://b.example', 'http://www.learn.example/a'],
  ['https://x.example', 'https://x.example'],
  ['https://ab.example', undefined],
  ['https://www.ab.example', undefined],
  ['learn.example/gst', undefined],
  ['Ask Anjali for www', undefined],
  ['javascript:alert(1)', undefined],
])('"%s" leads to %s', (text, address) => {
  expect(webAddressIn(text)).toBe(address);
});
