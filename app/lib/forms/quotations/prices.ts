import { type Amount, amountOf, rounded } from '../../money';
import type { OrderLineState, QuotationProduct } from './order_records';

/** What a price is paid for: so many units, each for so many hours if it is sold by the hour. */
interface Sold {
  readonly quantity?: unknown;
  readonly hours?: unknown;
}

/** What a product costs before tax. One that has no price in rupees has none in dollars either. */
export function listPriceOf(product: QuotationProduct, currencyType: string): number | null {
  if (!product.list_price) return null;
  const price = currencyType === 'INR' ? product.list_price : product.usd_price;
  return amountOf(price)?.toNumber() ?? null;
}

/** From the price of one unit to the line's amount with tax. There is none while a figure is missing. */
export function netAmountFrom(sellingPrice: unknown, sold: Sold, taxFactor: Amount): number | null {
  const price = amountOf(sellingPrice);
  const units = unitsOf(sold);
  return price && units ? rounded(price.times(taxFactor).times(units)) : null;
}

/** The way back. Where no units are sold, an amount has no price. */
export function sellingPriceFrom(netAmount: unknown, sold: Sold, taxFactor: Amount): number | null {
  const amount = amountOf(netAmount);
  const divisor = unitsOf(sold)?.times(taxFactor);
  return amount && divisor && !divisor.eq(0) ? rounded(amount.div(divisor)) : null;
}

/** What the customer saves on one unit: less than nothing above the list price. */
export function discountOf(
  listPrice: number | null,
  sellingPrice: unknown,
): Pick<OrderLineState, 'discountValue' | 'discountPercent'> {
  const full = amountOf(listPrice);
  const price = amountOf(sellingPrice);
  if (!full || !price) return { discountValue: 0, discountPercent: 0 };
  const discount = full.minus(price).round(2);
  return {
    discountValue: rounded(discount),
    discountPercent: full.eq(0) ? 0 : rounded(discount.times(100).div(full)),
  };
}

const unitsOf = ({ quantity, hours }: Sold): Amount | undefined =>
  amountOf(quantity)?.times(amountOf(hours) ?? 1);
