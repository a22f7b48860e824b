import Big from 'big.js';

/** An amount to reckon with: `price.times(quantity)`, `left.gt(right)`. It never becomes a float on the way. */
export type Amount = Big;

/** The amount that a value of the server or of an input stands for. What is empty or no number is none. */
export function amountOf(value: unknown): Amount | null {
  if (value instanceof Big) return value;
  if (typeof value !== 'number' && typeof value !== 'string') return null;
  try {
    return new Big(typeof value === 'string' ? value.trim() : value);
  } catch {
    return null;
  }
}

/** The sum of the values. What is no amount adds nothing. */
export const sumOf = (values: readonly unknown[]): Amount =>
  values.reduce<Amount>((sum, value) => sum.plus(amountOf(value) ?? 0), new Big(0));

/** The amount as records, requests and texts hold it: rounded, a half away from zero, without trailing zeros. */
export const rounded = (amount: Amount, places = 2): number =>
  amount.round(places, Big.roundHalfUp).toNumber();
