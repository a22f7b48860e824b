/*
 * Checks how taxText words the taxes for GST types given as text or number, and for sales tax with
 * and without a rate.
 */
import { expect, test } from 'vitest';
import { taxText } from './line_texts';
import type { OrderLineState } from './order_records';

/**
 * Every rate is filled in except salesTax, so an unknown gstType falls through to "0%".
 */
const GST = { taxMode: '4', cgstTax: 9, sgstTax: '9', igstTax: 18, salesTax: null };

test.each([
  [{ ...GST, gstType: '1' }, 'CGST - 9%, SGST - 9%'],
  [{ ...GST, gstType: 2 }, 'IGST - 18%'],
  [{ ...GST, gstType: '3' }, '0%'],
  [{ taxMode: '1', salesTax: 12.5, serviceTax: '5.5' }, '12.5%, 5.5%'],
  [{ taxMode: '1', salesTax: undefined, serviceTax: 5 }, '0%'],
])('the taxes of %j read "%s"', (line, text) => {
  expect(taxText(line as OrderLineState)).toBe(text);
});
