import { amountOf } from '../../money';
import { EqualTo, GreaterThan, NoValidation, type Validator } from '../validators';

/** How much of the order amount has to be paid at once, in percent. */
const SHARES: ReadonlyMap<unknown, number> = new Map([
  ['1-100.00', 100],
  ['3-50.00', 50],
  ['4-1.00', 1],
  ['5-25.00', 25],
]);

/** Whether the amount that is put to use is enough for a type of payment. */
export function paymentCheck(paymentType: unknown, orderAmount: unknown): Validator {
  const share = SHARES.get(paymentType);
  const least = amountOf(orderAmount)
    ?.times(share ?? 0)
    .div(100)
    .toNumber();
  if (!share || least === undefined) return NoValidation();
  const message = `As per the Payment Type, Enter ${share}% of the Order amount in Amount to Utilize`;
  return share === 100 ? EqualTo(least, message) : GreaterThan(least, message);
}
