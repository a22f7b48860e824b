/*
 * Tests the checks from two sides. The first tests call the factories directly, with values that
 * must pass or fail and with the messages they give. The later ones go through `FieldValidators`,
 * which turns a field's definition into a list of checks. The clock is stopped for the whole file,
 * because some date checks compare with the present day.
 */
import { expect, test, vi } from 'vitest';
import { FieldValidators } from '../state_machine/field_validators';
import '../state_machine/plugins/field_types';
import type { FieldDefinition } from '../state_machine/types';
import {
  ContactNumber,
  Email,
  Enumerated,
  EqualTo,
  FileTypeAccept,
  GreaterThan,
  LesserThan,
  MaximumDate,
  MaximumItem,
  MaxLength,
  MinimumDate,
  MinimumItem,
  MinLength,
  OrderTypeValidation,
  RangeItem,
  Required,
  Url,
  type Validator,
  WholeNumeric,
} from './validators';

// Months count from zero, so this is noon on 10 May 2024. The dates and day counts below depend on
// it.
vi.useFakeTimers({ now: new Date(2024, 4, 10, 12) });

const EXCEL = 'application/vnd.ms-excel';
const PDF = 'application/pdf';
const picture = new File(['x'], 'a.png', { type: 'image/png' });
const document = new File(['x'], 'a.pdf', { type: PDF });

/**
 * An empty text or null among the accepted values shows that the check leaves emptiness to
 * `Required`.
 */
const cases: [check: Validator, refused: unknown[], accepted: unknown[]][] = [
  [Required(), [null, undefined, '', '  ', [], [null], {}, true], [0, '0', 'a', [' ', ' '], [document]]],
  [MinLength(6), ['12345', 12345], ['', null, '123456']],
  [MaxLength(2), ['123'], ['', null, '12']],
  [WholeNumeric(), ['2147483648', '-1', '007', '1e3', ' 1', '+1', 5.5], ['0', '560001', 2147483647, 3, '']],
  [ContactNumber(), ['1234567', '1'.repeat(16)], ['12345678', '1'.repeat(15), 'no digits', '']],
  [
    Email(),
    ['ann', 'ann@mail', 'a b@mail.com', '.a@mail.com', 'ann@mail.c'],
    ['ann.lee@mail.co.in', '"a b"@[1.2.3.4]'],
  ],
  [
    Url(),
    ['tally', 'ftp://a.com', 'a.com/?q=<b>', '-a.com'],
    ['a.com', 'HTTPS://a-b.co.in:80/c/d.html?e=1&f=2#g', '1.2.3.4'],
  ],
  [LesserThan(100), ['150abc', 101], ['abc', '100', 99, '']],
  [GreaterThan('100'), ['99', 99.5], ['abc', '100', null]],
  [EqualTo(100), ['abc', '99'], ['100.0', 100, '']],
  [MinimumItem(2), ['a', ['a'], []], ['a,b', ['a', 'b'], '']],
  [MaximumItem(2), ['a,,b', ['a', 'b', 'c']], ['a,b', null]],
  [RangeItem([2, 3]), [['a'], 'a,b,c,d'], ['a,b', ['a', 'b', 'c']]],
  [MinimumDate('today'), ['2024-05-09', '2024-05-09 23:59'], ['2024-05-10', '2024-05-10T00:00', 'soon', '']],
  [MaximumDate('2024-05-12'), ['2024-05-12 00:01', '2024-05-13'], ['2024-05-12', 'soon']],
  [MaximumDate('whenever'), [], ['2099-01-01']],
  [FileTypeAccept([PDF]), [[picture], [document, picture]], [[document], ['old.xls'], null]],
];

// The kind is put in front so that `%s` can name the test by it.
test.each(cases.map((row) => [row[0].kind, ...row] as const))('%s', (_kind, check, refused, accepted) => {
  // `JSON.stringify` makes plain which value failed, and tells 5 from '5'.
  for (const value of refused)
    expect(check(value), `refuses ${JSON.stringify(value)}`).toEqual(expect.any(String));
  for (const value of accepted) expect(check(value), `accepts ${JSON.stringify(value)}`).toBeUndefined();
});

// From noon on the 10th to noon on the 20th are 10 whole days, plus one gives 11. Until 18:00 on
// the same day there are 0, which gives 1.
test.each([
  [MinimumDate('today')('2024-05-09'), 'Date should not be in past'],
  [MinimumDate('2024-06-01')('2024-05-09'), 'Date should be greater than 2024-06-01'],
  [MaximumDate('2024-05-20 12:00')('2024-06-01'), 'Date should be within 11 days'],
  [MaximumDate('2024-05-10 18:00')('2024-06-01'), 'Date should be within 1 days'],
  [FileTypeAccept([EXCEL, PDF])([picture]), 'Unsupported file format. Supports only xls,pdf.'],
  [RangeItem([2, 3])(['a']), 'Select min 2 or max 3 items'],
  [RangeItem([2, 3, 'Two or three'])(['a']), 'Two or three'],
])('the message "%s"', (message, expected) => {
  expect(message).toBe(expected);
});

test('an order that extends an installation needs one, and stands alone', () => {
  // The list is there but empty, so not even one extending order passes. Type 5 doesn't extend
  // anything.
  const none = OrderTypeValidation({ up_installation_details: [] });
  expect(none(['1'])).toBe('Currently no installation for upgradation/asa/subscription');
  expect(none(['5'])).toBeUndefined();
  const some = OrderTypeValidation({ up_installation_details: [{}] });
  // Ids match as numbers or texts, so 2 counts beside '1'. The text '1,13' below counts as two
  // choices as well.
  expect(some(['1', 2])).toBe('Select any one of upgradation/asa/subscription');
  expect(some('1,13')).toBe('Select any one of upgradation/asa/subscription');
  expect(some(['1', '5'])).toBeUndefined();
  // Without any list of installations nothing is refused.
  expect(OrderTypeValidation({})(['1', '2'])).toBeUndefined();
});

// `Required` comes by default. The word `none` takes it away, together with an `enum` that stands
// before it, while checks named after it stay. The named checks come in an order of their own, not
// that of the definition. The field's type decides what `min` and `max` mean: a count of items for
// `local`, a date for `datetime`, nothing for `text`. Names that aren't known are passed over.
test.each<[validators: FieldDefinition['validators'], type: string, kinds: string[]]>([
  [undefined, 'text', ['Required']],
  [['none', 'email'], 'text', ['Email']],
  [['enum'], 'master', ['Required', 'Enumerated']],
  [['enum', 'none'], 'master', []],
  [['none', 'any_one_required', 'any_one_required_tag'], 'text', ['AnyOneRequired']],
  [
    ['contact_number', 'order_type', 'email'],
    'text',
    ['Required', 'OrderTypeValidation', 'Email', 'ContactNumber'],
  ],
  [
    [{ min_value: 10 }, { max_value: 20, min_length: 1 }],
    'number',
    ['Required', 'GreaterThan', 'LesserThan', 'MinLength'],
  ],
  [['none', { min: 1 }, { max: 2 }, { range: [1, 2] }], 'local', ['MinimumItem', 'MaximumItem', 'RangeItem']],
  [['none', { min: 'today', max: '2024-06-01' }], 'datetime', ['DateWithTime', 'MinimumDate', 'MaximumDate']],
  [['none', { min: 1, min_value: 1, unknown: 1 }, 'unknown'], 'text', []],
])('the definition %j of a %s field asks for its checks', (validators, type, kinds) => {
  // Only the kinds are compared; the limits have their own tests.
  const field = { id: 'field', type, validators };
  expect(FieldValidators(field, {}).map(({ kind }) => kind)).toEqual(kinds);
});

test('a limit set by another field is the one that the server sent, in words', () => {
  // The first field has no label, so its id is put into words: `order_amount` becomes Order
  // Amount.
  const limits = [
    { id: 'order_amount', type: 'number', value: '500' },
    { id: 'budget', type: 'number', value: '90', label: 'Budget' },
  ];
  const field = { id: 'amount', type: 'number', validators: ['none'] };
  // With `none` in front there is no `Required`, so the check at index 0 is the limit.
  const messageFor = (limit: string, value: string) =>
    FieldValidators(
      { ...field, validators: ['none', { lesser_then_constant_field: limit }] },
      { definitions: limits },
    )[0]?.(value);
  expect(messageFor('order_amount', '501')).toBe('The value should be less than or equal to Order Amount');
  expect(messageFor('order_amount', '500')).toBeUndefined();
  expect(messageFor('budget', '91')).toBe('The value should be less than or equal to Budget');
  // A limit that names a field not in the form refuses nothing.
  expect(messageFor('missing', '91')).toBeUndefined();
});

test('a listed value passes whether ids come as numbers or texts', () => {
  const meta = { id: 'entry', type: 'master', valid_values: ['1', '2'] };
  expect(Enumerated()(3, meta)).toBe('Can only take values 1 or 2');
  expect(Enumerated()(2, meta)).toBeUndefined();
  // Without a definition there is no list to hold the value against, so it passes.
  expect(Enumerated()('3')).toBeUndefined();
});
