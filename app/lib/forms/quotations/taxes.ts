import { type Amount, sumOf } from '../../money';
import type { Taxes, TaxRates } from './order_records';

const NONE: Taxes = { salesTax: null, serviceTax: null, cgstTax: null, sgstTax: null, igstTax: null };

/** The taxes of a product that apply in a tax mode. In any other mode than these, none do. */
export function taxesIn(taxMode: string | null, rates: TaxRates): Taxes {
  if (taxMode === '1') return { ...NONE, salesTax: rates.sales_tax, serviceTax: rates.service_tax };
  if (taxMode === '2') return { ...NONE, salesTax: rates.cst_tax, serviceTax: rates.service_tax };
  if (taxMode !== '4') return NONE;
  return { ...NONE, cgstTax: rates.cgst_tax, sgstTax: rates.sgst_tax, igstTax: rates.igst_tax };
}

/** By how much the taxes raise a price. Without the first of its taxes, a product has none. */
export function taxFactor({ salesTax, serviceTax, cgstTax, sgstTax, igstTax }: Taxes): Amount {
  const gst = isMissing(cgstTax) ? [] : [cgstTax, sgstTax, igstTax];
  const others = isMissing(salesTax) ? [] : [salesTax, serviceTax];
  return withPercent(sumOf([...gst, ...others]));
}

/** The factor by which a rate in percent raises a price. */
export const withPercent = (rate: Amount): Amount => rate.times(0.01).plus(1);

const isMissing = (rate: unknown): boolean => rate === null || rate === undefined;

const CODES: ReadonlyMap<unknown, string> = new Map([
  ['VAT', '1'],
  ['CST C Form', '2'],
]);

/** Forms may name a tax mode by its text in place of its code. */
export const transformTaxStringToCode = (taxMode: unknown): string | null =>
  CODES.get(taxMode) ?? (taxMode ? String(taxMode) : null);
