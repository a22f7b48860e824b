/*
 * Runs the checks, the field record and the address completion on plain values, without a view or
 * a form. Tables hold what passes and what doesn't, so a new case is one more entry. A check is a
 * function that gives a message or nothing, and the field calls its checks in turn and gathers
 * what they give.
 */
import { expect, test } from 'vitest';
import { FormFieldModel } from './form_field_model';
import { KitValidators } from './kit_validators';
import { URLAutoCorrector } from './url_auto_corrector';

const { Required, WholeNumeric, MobileNumber, ContactNumber, Email, Url, Enumerated, NotFromList } =
  KitValidators;

// Empty values differ by check: WholeNumeric lets null pass but not '', while ContactNumber lets
// '' pass. ContactNumber's limits are tried on both sides, 8 and 15 characters against 7 and 16.
test.each([
  [Required(), ['0', 7], [0, null, false, '   ']],
  [WholeNumeric(), ['007', 3.0, null], ['3.5', 3.5, '', '-1']],
  [MobileNumber(), ['+919876543210', '55501', 5], ['555-01', '', '+']],
  [ContactNumber(), ['', '12345678', 'x'.repeat(15)], ['1234567', 'x'.repeat(16)]],
  [Email(), ['a.b@shop.in', '"a b"@[10.0.0.1]'], ['a@b', 'a..b@shop.in']],
  [
    Url(),
    ['', 'hotel.in', 'HTTPS://my-hotel.in:80/a/b~c?d=1#e', 'localhost', 'http://localhost:5173/a'],
    ['hotel', 'localhosts', '-hotel.in', 'ftp://hotel.in', 'http://hotel.in/ a'],
  ],
])('what passes a check, and what does not: %#', (check, sound, faulty) => {
  // Filtering leaves the values that were judged wrongly, so a failing case prints them instead of
  // a bare false.
  expect(sound.filter((value) => check(value))).toEqual([]);
  expect(faulty.filter((value) => !check(value))).toEqual([]);
});

test('lists of values name what is allowed or taken, if the field has one', () => {
  const meta = { id: 'size', type: 'text', valid_values: ['S', 'M'] };
  expect(Enumerated()('L', meta)).toBe('Can only take values S or M');
  expect(Enumerated(false)('L', meta)).toBe('Please choose a value from the list');
  expect(NotFromList()('S', meta)).toBe('Value already taken');
  // Without a description there is no list to go by, and both checks let the value pass.
  const passed = [Enumerated()('S', meta), Enumerated()('L'), NotFromList()('L', meta), NotFromList()('S')];
  expect(passed.filter(Boolean)).toEqual([]);
});

test('a field tells what is wrong in the order of its checks, and stays the same record while nothing changes', () => {
  const field = new FormFieldModel('', [KitValidators.MinLength(5), WholeNumeric('Digits only')]);
  // WholeNumeric would refuse the empty text, yet the first record says valid because no check has
  // run for it.
  expect(field.getInitialState()).toEqual({ value: '', valid: true, messages: [] });
  field.setValue('1a');
  const state = field.getState();
  expect(state).toEqual({
    value: '1a',
    valid: false,
    messages: ['Should be of min 5 chars long', 'Digits only'],
  });
  // Identity matters here, not equality: an equal copy would have a `memo` view drawn again.
  expect(field.getState()).toBe(state);
  field.setValue('1b');
  // '1b' fails with the same two texts as '1a', so the record is new but its list of messages is
  // the old one.
  expect(field.getState().messages).toBe(state.messages);
  field.setValue('12345');
  expect(field.getState()).toEqual({ value: '12345', valid: true, messages: [] });
});

test.each([
  ['', 'http://'],
  ['h', 'http://'],
  ['https', 'https://'],
  ['https:/hotel.in', 'https://hotel.in'],
  ['HTTPS://hotel.in', 'https://hotel.in'],
  ['hotel.in', 'http://hotel.in'],
  ['https.in', 'http://https.in'],
  ['tallis.in:8080', 'http://tallis.in:8080'],
  ['http://hotel.in//menu?from=https://maps.in', 'http://hotel.in//menu?from=https://maps.in'],
  ['ftp://hotel.in', 'http://hotel.in'],
  ['http://https://hotel.in', 'http://hotel.in'],
])('"%s" is completed to "%s", once and for all', (typed, address) => {
  const complete = URLAutoCorrector();
  expect(complete(typed)).toBe(address);
  // A corrector gets the whole value at each `setValue`, thus also its own earlier result, and
  // mustn't add a second scheme to it.
  expect(complete(address)).toBe(address);
});
