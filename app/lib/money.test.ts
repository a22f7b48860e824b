import { expect, test } from 'vitest';
import { amountOf, rounded, sumOf } from './money';

test.each([
  ['1250.50', 1250.5],
  [' 7 ', 7],
  [0, 0],
  ['0', 0],
  ['', null],
  ['  ', null],
  [null, null],
  [undefined, null],
  [Number.NaN, null],
  ['on request', null],
  ['12 boxes', null],
  [true, null],
  [[5], null],
])('%j is the amount %j', (value, expected) => {
  expect(amountOf(value)?.toNumber() ?? null).toBe(expected);
});

test('amounts are reckoned with and rounded as on paper', () => {
  expect(rounded(sumOf(['0.1', 0.2, '', null, 'none']), 20)).toBe(0.3);
  expect(rounded(sumOf(['1.005']))).toBe(1.01);
  expect(rounded(sumOf(['-12.255']))).toBe(-12.26);
  expect(rounded(sumOf(['999.5']), 0)).toBe(1000);
});
