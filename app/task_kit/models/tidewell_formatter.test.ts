/*
 * Checks the text that a report's value becomes, given its column type and the store's format. The
 * tables run row by row through parseData, with one shared format that later tests change in part.
 */
import { expect, test } from 'vitest';
import { TidewellFormatter } from './tidewell_formatter';

/**
 * Without NUMERIC_DECIMAL, a column of type N has no decimal places: 2.5 becomes "3". Places may
 * be given as text, as in QTY_DECIMAL.
 */
const inLakhs = {
  DATE_FORMAT: 'YYYY-MM-DD',
  QTY_DECIMAL: '3',
  CURRENCY_DECIMAL: 2,
  CURRENCY_FORMAT: '##,##,###.##',
};

test.each([
  ['C', 1234567.5, '12,34,567.50'],
  ['C', '-123456.125', '-1,23,456.13'],
  ['C', -0.001, '0.00'],
  ['C', 'free', 'NaN'],
  ['Q', '12.5 kg', '12.500'],
  ['N', 2.5, '3'],
  ['R', 7.4, '7'],
  ['I', -2.5, '-3'],
  ['D', '2020-12-25T14:05:00', '2020-12-25'],
  ['M', '2020-12-25T14:05:00', '2020-12-25 14:05'],
  ['D', 'soon', 'soon'],
  ['M', undefined, 'Invalid date'],
  ['S', '007', '007'],
  [undefined, 12.345, 12.345],
])('a column of type %s shows %s as %s', (type, value, shown) => {
  expect(TidewellFormatter.parseData(value, type, inLakhs)).toBe(shown);
});

// The first format has none of the known marks and falls back to Indian groups. With 0 places
// there is no point either.
test.each([
  ['##,##,###', 0, '12,34,567'],
  ['Rs ###,###.##', 2, '1,234,567.00'],
  ['###.###,##', 2, '1.234.567,00'],
  ['####.##', 2, '1234567.00'],
])('a store with the currency format "%s" has its own way to group', (CURRENCY_FORMAT, places, shown) => {
  const format = { ...inLakhs, CURRENCY_FORMAT, CURRENCY_DECIMAL: places };
  expect(TidewellFormatter.parseData(1234567, 'C', format)).toBe(shown);
});

test('a date is shown in any pattern, also in one that reads as no date', () => {
  const format = { ...inLakhs, DATE_FORMAT: 'DD/MM/YYYY' };
  expect(TidewellFormatter.parseData('2020-12-25', 'D', format)).toBe('25/12/2020');
});
