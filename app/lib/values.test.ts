/*
 * Checks the helpers that turn raw values into display text, flags, filters, ids and files. The
 * tests share no state, so their order doesn't matter; many map a whole list through one helper
 * and compare all results at once. Decoding goes through DOMParser and so needs a DOM.
 */
import { expect, test } from 'vitest';
import { base64ToBlob } from './base64_to_blob';
import { Formatter } from './formatter';
import {
  decodeHTMLEntity,
  emotions,
  filterOpts,
  handleCollations,
  isEmpty,
  isFlagged,
  locationInDouble,
  withDefault,
} from './values';
import { getVideoId } from './video_link';

test('amounts are shown in rupees, grouped the Indian way', () => {
  expect(Formatter.currency('1234567.891')).toBe('₹12,34,567.89');
  expect(Formatter.currency('0')).toBe('₹0.00');
  // The type decides: the text '0' is an amount, the number 0 gives an empty text.
  expect(Formatter.currency(0)).toBe('');
  expect(Formatter.currency('on request')).toBe('on request');

  // The bare method goes to map, so it must work without its receiver and ignore the index passed
  // second. -0.2 has to give '0', not '-0'.
  const whole = ['1234567.5', 2.5, -1234.5, -0.2, 0, ''].map(Formatter.wholeRupees);
  expect(whole).toEqual(['12,34,568', '3', '-1,234', '0', '0', '']);
  expect(Formatter.groupedRupees('1234567.1239')).toBe('12,34,567.124');
  expect(Formatter.money('1234567.5', 'Rs', '2')).toBe('Rs1,234,567.50');
  expect([Formatter.money('', '$', 2), Formatter.money(1499.5)]).toEqual(['$0.00', '1,500']);
  // Decimal places are held between 0 and 20: -1 gives none, '99' gives twenty.
  expect([Formatter.money(7, '', -1), Formatter.money(7, '', '99')]).toEqual(['7', `7.${'0'.repeat(20)}`]);
});

test('missing values are shown as such', () => {
  expect([withDefault(5), withDefault(null, 0), withDefault('Bangalore')]).toEqual([
    'n.a',
    'n.a',
    'Bangalore',
  ]);
  expect(withDefault('', 'No Product for this order!')).toBe('No Product for this order!');
  expect([Formatter.text(''), Formatter.date(''), Formatter.datetime(null)]).toEqual(['n.a', 'n.a', 'n.a']);
  expect(Formatter.datetime('2017-03-05 14:20:00')).toBe('05-03-2017 02:20');
});

test('an empty value is no text, nothing in a list or record, or a flag, but never a number', () => {
  expect(['', null, undefined, [], {}, false, true].map(isEmpty)).not.toContain(false);
  // The file has no own keys, but its prototype isn't a plain object's, so it counts as a value.
  expect([0, ' ', [0], { id: '' }, new File([], 'photo.jpg')].map(isEmpty)).not.toContain(true);
});

test('a flag may come as a text', () => {
  expect([true, 1, '1'].map(isFlagged)).not.toContain(false);
  expect([false, 0, '0', '', null, undefined].map(isFlagged)).not.toContain(true);
});

test('search texts, filters and locations are brought into the form that the server takes', () => {
  expect(handleCollations('Caf\u00e9\tRoyal ~')).toBe('CafRoyal ~');
  expect(handleCollations(42)).toBe(42);
  expect(filterOpts({ name: '', city: null, days: 0, state: 'Goa' })).toEqual({ days: 0, state: 'Goa' });
  expect(locationInDouble({ lat: '12.97', lng: '77.59' })).toEqual({ lat: 12.97, lng: 77.59 });
  expect(locationInDouble(undefined)).toBeUndefined();
});

test('a mood is a number', () => {
  // 6 lies past the end of the list and '1' is a text, so neither gets a style.
  const moods = [0, 1, 2, 3, 5, 6, '1'].map((cust_emotion) => emotions({ cust_emotion }));
  expect(moods).toEqual(['unknown', 'happy', 'normal', 'sad', 'sad', '', '']);
});

// The youtu.be link has none of the path markers, so it matches only through the short host from
// the settings.
test.each([
  ['https://www.youtube.com/watch?v=abc123&t=10', 'abc123'],
  ['https://youtu.be/abc123?t=10', 'abc123'],
  ['https://www.youtube.com/embed/abc123#start', 'abc123'],
  ['https://www.youtube.com/playlist?list=x&v=abc123', 'abc123'],
  ['https://example.com/films/12', null],
])('the video of %s is %s', (link, id) => {
  expect(getVideoId(link)).toBe(id);
});

test('character references are decoded while markup stays text', () => {
  // Each reference is parsed inside a paragraph, which keeps the space of &#32;. &nonsense; fits
  // the pattern but names no character, so the parser hands it back as it stood.
  const text = '&lt;b&gt; Caf&eacute; &#38; R&#x26;D&#32;<img src=x onerror="alert(1)"> 5 & 6 &nonsense;';
  expect(decodeHTMLEntity(text)).toBe('<b> Café & R&D <img src=x onerror="alert(1)"> 5 & 6 &nonsense;');
});

test('a picture keeps its bytes on the way through Base64', async () => {
  // 1300 bytes run through all 256 values five times, so bytes above 127 are covered too.
  const bytes = Uint8Array.from({ length: 1300 }, (_, index) => index % 256);
  const picture = base64ToBlob(btoa(String.fromCharCode(...bytes)), 'image/jpeg');
  expect(picture.type).toBe('image/jpeg');
  expect(new Uint8Array(await picture.arrayBuffer())).toEqual(bytes);
});
