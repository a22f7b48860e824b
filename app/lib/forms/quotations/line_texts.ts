import { rounded, sumOf } from '../../money';
import { isEmpty } from '../../values';
import { isSameId } from '../choices';
import type { Figure, OrderLineState } from './order_records';

const SIGNS: ReadonlyMap<string, string> = new Map([
  ['INR', '₹'],
  ['USD', '$'],
]);

export const signOf = (currency: string): string => SIGNS.get(currency) ?? '';

/** An amount in the line's currency, without its decimals. */
export const wholeAmount = ({ currencyType }: OrderLineState, amount: unknown): string =>
  `${signOf(currencyType)}${rounded(sumOf([amount]), 0)}`;

/** The taxes that the line's prices follow. */
export function taxText(line: OrderLineState): string {
  const { taxMode, gstType, salesTax, serviceTax, cgstTax, sgstTax, igstTax } = line;
  const isGst = taxMode === '4';
  if (isGst && isSameId(gstType, '1')) return `CGST - ${percent(cgstTax)}, SGST - ${percent(sgstTax)}`;
  if (isGst && isSameId(gstType, '2')) return `IGST - ${percent(igstTax)}`;
  return (salesTax ?? null) === null ? percent(0) : `${percent(salesTax)}, ${percent(serviceTax)}`;
}

const percent = (rate: Figure): string => `${rate ?? 0}%`;

const WORDS = ['Zero', 'One', 'Two', 'Three', 'Four', 'Five', 'Six', 'Seven', 'Eight', 'Nine'];

/** What the customer gets for a service that is sold by the hour. */
export function couponTip({ quantity, hours }: OrderLineState): string | undefined {
  if (isEmpty(quantity.value) || isEmpty(hours.value)) return undefined;
  return `${WORDS[Number(quantity.value)] ?? quantity.value} ${hours.value}hrs coupon will be generated`;
}
